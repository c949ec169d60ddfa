#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(EndOfContentPopupController)
REGISTER(EndOfContentPopupControllerV2)
REGISTER(EndOfContentRulesPopupController)

void EndOfContentPopupControllerV2::Init() {
  int last = GameManager::Instance()->LevelDataManager().HighestAvailableLevelId();
  _levelsCompleted->SetText(
      Localize("Msg_Cupcake_Run_EOC_Levels_Completed_2", Format(" {0}/{0}", last)));
  ShowTimeLeft();
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  _infoButton->SetActive(league && league->IsEventActive() && league->IsInitialFtueComplete());
  PopupController::Init();
}

void EndOfContentPopupControllerV2::ShowTimeLeft() {
  _countdown->SetText(PlayerClockManager::GetTimeRemainingUntil12NoonPSTNextTuesday());
}

void EndOfContentPopupControllerV2::OnInfoPressed() {
  ShowPopup<EndOfContentRulesPopupController>();
}

static std::string TimeUntilEnd() {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  if (!league || !league->IsEventActive())
    return PlayerClockManager::GetTimeRemainingUntil12NoonPSTNextTuesday();
  return PlayerClockManager::FormatTimeRemaining(
      PlayerClockManager::FormatTimeType::EVENTPOPUP,
      PlayerClockManager::TimeLeftUntil(league->CurrentEvent()->EndTimeUtc));
}

void EndOfContentRulesPopupController::ShowTimeLeft() {
  _earnMoreStarsInDaysText->SetText(TimeUntilEnd());
}

void EndOfContentRulesPopupController::Init(std::function<void()> closeCallback) {
  ShowTimeLeft();
  _closeCallback = std::move(closeCallback);
  PopupController::Init();
}
