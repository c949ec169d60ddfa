#include "Scripts/LiveEvents/CakeParty/LadderPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

REGISTER(LadderEventIntroPopupController)
REGISTER(LadderEventPopupController)

static Ref<LadderEventManager> Ladder() { return PlayerEventManager::Get<LadderEventManager>(); }

void LadderEventIntroPopupController::Init() {
  auto event = Ladder() ? Ladder()->CurrentEvent() : nullptr;
  if (!event) return ClosePopup();
  if (event->EventVariant == 0) {
    _titleText->SetText(Localize("Title_Ladder_Event"));
    _text->SetText(Localize("Msg_Ladder_Event_Intro_Description"));
  } else {
    DebugLog::LogError(
        Format("Description undefined for variant {0} of ladder event intro popup controller.",
               event->EventVariant));
  }
  auto current = [] { return Ladder()->CurrentEvent(); };
  _timer->Init({.isExpiredCheck = [current] { return !current() || current()->IsExpired(); },
                .timeRemainingAction = [current] { return current()->EndTimeUtc; },
                .onExpired = [this] { OnCancel(); },
                .expiredTextKey = "Ended"});
  PopupController::Init();
  _timer->StartTimer();
}

void LadderEventIntroPopupController::OnContinuePressed() {
  if (Ladder()->HasPlayerCompletedEvent() || !Ladder()->IsEventActive()) return;
  Ladder()->LoadAssetBundle([] { Ladder()->EnterScene(); });
}

void LadderEventPopupController::Init(int unlockLevelId) {
  _unlockText->SetText(Localize("Msg_Ladder_Event_Unlocks", unlockLevelId));
  PopupController::Init();
}

void LadderEventPopupController::OnContinuePressed() {
  ClosePopup([] { MetaGameModeUtils::OnPlayButton(); });
}
