#include "Scripts/LiveEvents/CakeParty/LadderPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"

REGISTER(LadderEventIntroPopupController)
REGISTER(LadderEventPopupController)

void LadderEventIntroPopupController::Init() {
  auto event =
      LadderEventManager::Instance() ? LadderEventManager::Instance()->CurrentEvent() : nullptr;
  if (!event) return ClosePopup();
  if (event->EventVariant == 0) {
    _titleText->SetText(Localize("Title_Ladder_Event"));
    _text->SetText(Localize("Msg_Ladder_Event_Intro_Description"));
  } else {
    DebugLog::LogError(
        Format("Description undefined for variant {0} of ladder event intro popup controller.",
               event->EventVariant));
  }
  PopupController::Init();
  ShowTimeLeft(_timer, LadderEventManager::Instance(), CustomTimer::FormatTimeType::EVENTPOPUP,
               [this] { OnCancel(); });
}

void LadderEventIntroPopupController::OnContinuePressed() {
  if (LadderEventManager::Instance()->HasPlayerCompletedEvent() ||
      !LadderEventManager::Instance()->IsEventActive())
    return OnCancel();  // the event ended while the popup was open
  LadderEventManager::Instance()->EnterScene();
}

void LadderEventPopupController::Init(int unlockLevelId) {
  _unlockText->SetText(Localize("Msg_Ladder_Event_Unlocks", unlockLevelId));
  PopupController::Init();
}

void LadderEventPopupController::OnContinuePressed() {
  ClosePopup([] { MetaGameModeUtils::OnPlayButton(); });
}
