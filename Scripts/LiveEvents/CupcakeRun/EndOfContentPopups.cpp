#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(EndOfContentPopupController)
REGISTER(EndOfContentPopupControllerV2)
REGISTER(EndOfContentRulesPopupController)

/// None if no Cupcake Run is on.
static Ref<LeagueEventManager> RunThatIsOn() {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  return league && league->IsEventActive() ? league : nullptr;
}

/// The time until the Cupcake Run ends or, before it, until it begins.
static std::string TimeLeft() {
  Ref<LeagueEventManager> run = RunThatIsOn();
  return run ? PlayerClockManager::FormatTimeRemaining(
                   PlayerClockManager::FormatTimeType::EVENTPOPUP,
                   PlayerClockManager::TimeLeftUntil(run->CurrentEvent()->EndTimeUtc))
             : PlayerClockManager::GetTimeRemainingUntil12NoonPSTNextTuesday();
}

void EndOfContentPopupControllerV2::Init() {
  int last = LevelDataManager::Instance().HighestAvailableLevelId();
  _levelsCompleted->SetText(
      Localize("Msg_Cupcake_Run_EOC_Levels_Completed_2", Format(" {0}/{0}", last)));
  ShowTimeLeft();
  Ref<LeagueEventManager> run = RunThatIsOn();
  _infoButton->SetActive(run && run->IsInitialFtueComplete());
  PopupController::Init();
}

void EndOfContentPopupControllerV2::ShowTimeLeft() {
  _countdownTitle->SetText(
      Localize(RunThatIsOn() ? "Msg_Cupcake_Run_Is_On" : "Msg_Cupcake_Run_More_Levels"));
  _countdown->SetText(TimeLeft());
}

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
