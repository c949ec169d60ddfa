#include "Scripts/Data/Record/SaveWatch.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(SaveWatch)

namespace {

constexpr double SecondsBetweenSaveTries = 30;

bool CanPlayerBeTold() {
  if (!GameManager::Instance()->IsStartUpCompleted()) return false;
  const auto& transition = GameCanvas::Instance()->TransitionScreen();
  return AbstractCommand::OpenPopupCount() == 0 && !(transition && transition->IsOn());
}

}  // namespace

void SaveWatch::OnCreated() { Events::AddListener(this, &SaveWatch::OnSaveFailed); }

void SaveWatch::OnSaveFailed(const SaveFailedEvent&) {
  _nextTry.Cancel();
  _nextTry = Timers::AfterReal(SecondsBetweenSaveTries, Bind([] { ThePlayer().SavePlayerData(); }));
  if (!std::exchange(_hasTold, true)) StartRoutine(&SaveWatch::TellPlayer);
}

// Bypasses the command queue, which waits for the map: levels may follow each other for hours.
Task<> SaveWatch::TellPlayer() {
  co_await NextFrame();  // never comes if the game is ending
  co_await Until(CanPlayerBeTold);
  ShowMessage({.MsgKey = "Msg_Save_Failed", .TitleKey = "Title_Save_Failed", .Persistent = true});
}
