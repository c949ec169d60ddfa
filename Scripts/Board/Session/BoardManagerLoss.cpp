// What follows when a level is lost.

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/LevelPopups.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelEditorEndPopup.h"
#include "Scripts/LevelFlow/Lose/LevelLossBoosterPopupController.h"
#include "Scripts/LevelFlow/Lose/PostLevelLoseModulesPopupController.h"
#include "Scripts/LevelFlow/Lose/PostLevelLosePopupController.h"

namespace {

bool IsWorthSuggesting(BoosterType booster) {
  BoosterType unlimited = Booster::UnlimitedAlias(booster);
  if (Booster::IsUnlimited(unlimited) && Booster::IsActive(unlimited)) return false;
  return ThePlayer().GetItemBalance(ToText(booster)) >= 1;
}

/// Whether the player takes the advice.
Task<bool> Advise(BoosterType booster) {
  auto popup = co_await OpenLevelPopup<LevelLossBoosterPopupController>();
  if (!popup) co_return false;
  Answer<bool> isTaken;
  popup->Init(booster, Completion<bool>(isTaken));
  co_return co_await isTaken;
}

Task<> ShowLoseModules() {
  auto popup = co_await OpenLevelPopup<PostLevelLoseModulesPopupController>();
  if (!popup) co_return;
  Answer<bool> isOver;
  popup->Init([answer = Completion<bool>(isOver)] { answer(true); });
  co_await isOver;
}

}  // namespace

void BoardManager::HandleLevelLoss(bool quit) {
  if (!_currentSession) return;
  ++_lossStreakCount;
  if (_currentSession->LevelEditingEnabled)
    LevelEditorEndPopup::Open("You lost!");
  else
    StartRoutine(&BoardManager::ShowLoss, quit);
}

Task<> BoardManager::ShowLoss(bool quit) {
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();  // an event may end while popups are open
  BoosterType booster = CanShowLossAdvicePopup();
  if (booster != BoosterType::INVALID && !co_await Advise(booster)) booster = BoosterType::INVALID;
  if (!quit) {
    Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Fail,
                             .LevelID = _level->LevelID,
                             .MovesMade = _currentSession->MovesMade(),
                             .MetaGameMode = mode});
  }
  co_await ShowLoseModules();
  if (auto popup = co_await OpenLevelPopup<PostLevelLosePopupController>())
    popup->Init(*_level, mode, quit, booster);
  else
    QuitBoard(false);
}

BoosterType BoardManager::CanShowLossAdvicePopup() const {
  constexpr int Interval = Constants::LossAdviceSurfaceInterval;
  int beyondFirst = _lossStreakCount - Constants::LossAdviceSurfaceAt;
  bool isDue =
      beyondFirst == 0 || (beyondFirst > 0 && Interval != 0 && beyondFirst % Interval == 0);
  if (!isDue || MetaGameModeUtils::IsLadderEventOnScene() || !ThePlayer().HasLives())
    return BoosterType::INVALID;
  std::vector<BoosterType> candidates = LevelManager::Instance().AllLevelInfos()->PrelevelBoosters;
  std::erase_if(candidates, std::not_fn(IsWorthSuggesting));
  return RandomNumberManager::Instance().Pick(candidates, false);
}
