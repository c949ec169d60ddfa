#include "Scripts/LevelEditor/Dialogs/TestPlaySettings.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"

REGISTER(TestPlaySettings)

void TestPlaySettings::Draw() {
  ShowNumber(_timeScaleInput, LevelEditorManager::Instance()->BoardTimeScale);
  ShowNumber(_totalRunsInput, LevelTestManager::Instance()->TotalRuns);
}

void TestPlaySettings::OnInputTimeScale() {
  auto [scale] = TypedNumbers("Cannot parse time scale", 1.f, _timeScaleInput);
  LevelEditorManager::Instance()->BoardTimeScale = scale > 0 ? scale : 1;
  Draw();
}

void TestPlaySettings::OnInputTotalRuns() {
  auto [runs] = TypedNumbers("Cannot parse runs", 0, _totalRunsInput);
  LevelTestManager::Instance()->TotalRuns = std::max(runs, 0);
  Draw();
}

void TestPlaySettings::OnPlay() { DialogManager::Instance()->OnClosePopup(); }
