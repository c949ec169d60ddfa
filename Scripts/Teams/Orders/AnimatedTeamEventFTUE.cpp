#include "Scripts/Teams/Orders/AnimatedTeamEventFTUE.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"

REGISTER(AnimatedTeamEventFTUE)
REGISTER(AnimatedTeamEventFTUEPopupController)

void AnimatedTeamEventFTUE::PlayHandAnimation() {
  handAnimator->SetEnabled(true);
  handAnimator->Play(handStartState);
}

void AnimatedTeamEventFTUE::DisableHand() {
  handAnimator->SetEnabled(false);
  handAnimator->Get<Image>()->SetAlpha(0);
}
