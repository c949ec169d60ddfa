#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Pieces/Booster.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Quests/FTUEManager.h"
#include "Scripts/UI/ScrimController.h"

// What the head-up display explains: the chosen booster, and that a move takes two pieces.

namespace {

constexpr float kHintFadeSeconds = 0.25f, kHintSeconds = 4;
constexpr float kTutorialScale = 0.8f;

}  // namespace

void BoardHUD::OnBoosterUIEvent(const BoosterUIEvent& event) {
  if (_session->LevelEditingEnabled || FTUEManager::Instance()->InFtueSequence()) return;
  if (event.Enabled) {
    if (event.SelectedBooster) ShowTutorial(event.SelectedBooster->Type());
    return;
  }
  ClearTutorial();
  StopTwoBlocksHint();
  BoardManager::Instance()->ScrimBoard(false);
  ScrimController::Instance()->ClearScrimLayers();
}

void BoardHUD::ShowTutorial(BoosterType booster) {
  auto index = static_cast<std::size_t>(booster);
  if (index < 1 || index >= _tutorials.size() || !_tutorials[index]) return;
  ClearTutorial();
  _activeTutorial = Templates::Make(_tutorials[index].Key(), _tutorialLocator);
  _activeTutorial->SetLocalScale({kTutorialScale, kTutorialScale, kTutorialScale});
  ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(_activeTutorial);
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
  Motions::FadeTo(_ftueTwoBlocks, 1, kHintFadeSeconds);
  co_await Seconds(kHintSeconds);
  co_await Motions::FadeTo(_ftueTwoBlocks, 0, kHintFadeSeconds);
  _ftueTwoBlocks->SetActive(false);
}

void BoardHUD::StopTwoBlocksHint() {
  _twoBlocksRoutine.Stop();
  Motions::StopAllOf(_ftueTwoBlocks);
  _ftueTwoBlocks->SetActive(false);
}
