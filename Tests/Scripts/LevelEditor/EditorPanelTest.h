#pragma once

#include <gtest/gtest.h>

#include "Engine/Content/Template.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Tests/Engine/TestEngine.h"

/// Panels of the level editor over a new level, worked by hand.
class EditorPanelTest : public testing::Test {
 protected:
  EditorPanelTest() {
    Scenes::Load("Stage");
    _engine.Step();
    Ref<SceneObject> root = SceneObject::Make("Editor");
    root->Add<LevelTestManager>();
    _editor = root->Add<LevelEditorManager>();
    LevelManager::Instance().SetCurrentLevel(
        std::make_shared<LevelProfile>(LevelProfile::GenerateRandomLevel(7)));
  }

  /// A dialog is hidden until it is opened.
  Ref<SceneObject> Show(std::string_view panel) {
    Ref<SceneObject> shown = Templates::Make(panel, World::FindByName("Canvas"));
    shown->SetActive(true);
    _engine.Step();
    return shown;
  }
  void Fill(const std::string& field, std::string_view text) {
    _finger.Tap(field);
    _finger.Press("End");
    for (std::size_t left = Fingertip::Read(field).size(); left > 0; --left)
      _finger.Press("Backspace");
    _finger.Type(text);
    _finger.Press("Return");
  }
  static LevelProfile& Profile() { return *LevelManager::Instance().AllLevelInfos(); }
  static SingleLevelProfile& Level() { return *LevelManager::Instance().CurrentLevelInfo(); }
  static BoardProfile& Board() { return Level().FirstBoard(); }
  static ObjectiveCounts& Goals() { return Board().BoardObjectives.Objectives; }

  TestEngine _engine{1920, 1080};
  Fingertip _finger{_engine};
  Ref<LevelEditorManager> _editor;
};
