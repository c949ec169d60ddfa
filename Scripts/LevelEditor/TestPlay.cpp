/*
 * Swaps a copy of the open level into LevelManager for the time of a play, so that the edited
 * profile itself can be put back afterwards. Begin keeps that profile in _edited, loads the board
 * scene beside the editor and then hides the desk. ReturnToDesk undoes this, whether the load
 * fails or the board is unloaded.
 */
#include "Scripts/LevelEditor/TestPlay.h"

#include "Engine/Data/Register.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardSceneLoader.h"
#include "Scripts/LevelEditor/LevelTestManager.h"

REGISTER(TestPlay)

void TestPlay::OnCreated() {
  SceneSingleton::OnCreated();
  Events::AddListener(this, &TestPlay::OnBoardUnloaded);
}

void TestPlay::Start() {
  Ref<TestPlay> play = Instance();
  if (!play->_edited && LevelManager::Instance().AllLevelInfos())
    play->StartRoutine(&TestPlay::Begin);
}

Task<> TestPlay::Begin() {
  LevelManager& levels = LevelManager::Instance();
  _edited = levels.AllLevelInfos();
  _variant = levels.CurrentLevelInfo()->Variant;
  levels.SetCurrentLevel(std::make_shared<LevelProfile>(*_edited), _variant);
  Ref<LevelTestManager> tests = LevelTestManager::Instance();
  tests->ShouldUseAI = tests->TotalRuns > 0;

  const std::string scene = ToText(SceneType::BoardScene);
  TaskOutcome outcome = co_await Outcome(Scenes::LoadInBackground(scene, Scenes::Mode::Beside));
  if (!outcome.IsDone()) co_return ReturnToDesk();
  _desk->SetActive(false);
  BoardSceneLoader::Instance()->LoadBoard();
}

void TestPlay::ReturnToDesk() {
  // The exchange empties _edited as it hands the level back, which lets Start work again and keeps
  // a second call from setting the level twice.
  if (_edited) LevelManager::Instance().SetCurrentLevel(std::exchange(_edited, nullptr), _variant);
  _desk->SetActive(true);
}
