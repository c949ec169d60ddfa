#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterSetWidget.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// What the head-up display explains: the chosen booster, and that a move takes two pieces.

namespace {

constexpr float HintFadeSeconds = 0.25f, HintSeconds = 4;
constexpr float TutorialScale = 0.8f;

}  // namespace

void BoardHUD::OnBoosterUIEvent(const BoosterUIEvent& event) {
  if (_session->LevelEditingEnabled || FTUEManager::Instance()->InFtueSequence()) return;
  if (event.Enabled) {
    if (event.SelectedBooster) ShowTutorial(event.SelectedBooster->Type());
    return;
  }
  StopTwoBlocksHint();
  BoardManager::Instance()->EndAiming();
}

void BoardHUD::ShowTutorial(BoosterType booster) {
  auto hint = _tutorials.find(booster);
  if (hint == _tutorials.end()) return;
  ClearTutorial();
  _activeTutorial = Templates::Make(hint->second.Key(), _tutorialLocator);
  _activeTutorial->SetLocalScale({TutorialScale, TutorialScale, TutorialScale});
  // With the whole bar, because the player may choose another booster.
  ScrimController::Instance()->AddSceneObjectsToActiveScrimLayer(
      {_activeTutorial, _boosterSet->Object()});
  BoardManager::Instance()->ScrimBoard(true);
}

void BoardHUD::ClearTutorial() {
  if (auto tutorial = std::exchange(_activeTutorial, nullptr)) tutorial->Destroy();
}

void BoardHUD::ShowTwoBlocksFTUE() {
  StopTwoBlocksHint();
  _twoBlocksRoutine = StartRoutine(&BoardHUD::RunTwoBlocksHint);
}

Task<> BoardHUD::RunTwoBlocksHint() {
  _ftueTwoBlocks->SetActive(true);
  _ftueTwoBlocks->Get<CanvasGroup>()->SetAlpha(0);
  Motions::FadeTo(_ftueTwoBlocks, 1, HintFadeSeconds);
  co_await Seconds(HintSeconds);
  co_await Motions::FadeTo(_ftueTwoBlocks, 0, HintFadeSeconds);
  _ftueTwoBlocks->SetActive(false);
}

void BoardHUD::StopTwoBlocksHint() {
  _twoBlocksRoutine.Stop();
  Motions::StopAllOf(_ftueTwoBlocks);
  _ftueTwoBlocks->SetActive(false);
}
