#include "Scripts/Teams/Boards/GuildDerbyFlagComponent.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Teams/Boards/DerbyTrack.h"
#include "Scripts/Teams/Boards/GuildDerbyTeamComponent.h"

REGISTER(GuildDerbyFlagComponent)

void GuildDerbyFlagComponent::OnCreated() {
  ComponentController::OnCreated();
  Events::AddListener(this, &GuildDerbyFlagComponent::OnFlagReached);
}

/// The animator has restarted.
void GuildDerbyFlagComponent::OnActivated() {
  ComponentController::OnActivated();
  if (_isClaimed) _animator->SetTrigger("Claimed");
}

void GuildDerbyFlagComponent::Init(Milestone milestone, const Ref<SceneObject>& ribbonContent) {
  ComponentController::Init();
  bool isNewRun = milestone.reachedScore < _milestone.reachedScore;
  _milestone = std::move(milestone);
  for (const Ref<Text>& text : {_scoreText, _completedScoreText})
    text->SetText(ToText(_milestone.score));
  if (_milestone.isLast && _animator->File() != _lastFlagAnimator)
    _animator->SetFile(_lastFlagAnimator);
  if (std::exchange(_isClaimed, _isClaimed && !isNewRun) && isNewRun) _animator->Restart();
  if (_milestone.reachedScore >= _milestone.score) Claim("Claimed");
  StartRoutine(&GuildDerbyFlagComponent::MoveRibbon, ribbonContent);
}

/// Waits until the layout has placed the flag.
Task<> GuildDerbyFlagComponent::MoveRibbon(Ref<SceneObject> ribbonContent) {
  co_await EndOfFrame();
  _ribbonRectTrans->Object()->SetParent(ribbonContent);
}

void GuildDerbyFlagComponent::Claim(const char* trigger) {
  if (!std::exchange(_isClaimed, true)) _animator->SetTrigger(trigger);
}

void GuildDerbyFlagComponent::OnFlagReached(const DerbyFlagReachedEvent& event) {
  if (event.OldScore < _milestone.score && _milestone.score <= event.NewScore) Claim("Claim");
}

void GuildDerbyFlagComponent::OnTooltipPressed() {
  DerbyTrack::ShowRewards(_milestoneTooltipTemplate, Get<Rectangle>(), "Guild_Rewards_Milestone",
                          _milestone.rewards);
}
