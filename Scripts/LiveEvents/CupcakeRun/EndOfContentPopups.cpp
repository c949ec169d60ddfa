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

/// Of the Cupcake Run, or until it begins.
static std::string TimeLeft() {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  if (!league || !league->IsEventActive())
    return PlayerClockManager::GetTimeRemainingUntil12NoonPSTNextTuesday();
  return PlayerClockManager::FormatTimeRemaining(
      PlayerClockManager::FormatTimeType::EVENTPOPUP,
      PlayerClockManager::TimeLeftUntil(league->CurrentEvent()->EndTimeUtc));
}

void EndOfContentPopupControllerV2::Init() {
  int last = GameManager::Instance()->LevelDataManager().HighestAvailableLevelId();
  _levelsCompleted->SetText(
      Localize("Msg_Cupcake_Run_EOC_Levels_Completed_2", Format(" {0}/{0}", last)));
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  bool isOn = league && league->IsEventActive();
  _countdownTitle->SetText(
      Localize(isOn ? "Msg_Cupcake_Run_Is_On" : "Msg_Cupcake_Run_More_Levels"));
  ShowTimeLeft();
  _infoButton->SetActive(isOn && league->IsInitialFtueComplete());
  PopupController::Init();
}

void EndOfContentPopupControllerV2::ShowTimeLeft() { _countdown->SetText(TimeLeft()); }

void EndOfContentPopupControllerV2::OnInfoPressed() {
  ShowPopup<EndOfContentRulesPopupController>();
}

void EndOfContentRulesPopupController::ShowTimeLeft() {
  _earnMoreStarsInDaysText->SetText(TimeLeft());
}

void EndOfContentRulesPopupController::Init(std::function<void()> closeCallback) {
  ShowTimeLeft();
  _closeCallback = std::move(closeCallback);
  PopupController::Init();
}
