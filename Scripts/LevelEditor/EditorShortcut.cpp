#include "Scripts/LevelEditor/EditorShortcut.h"

#include "Engine/Data/Register.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/LevelEditor/Files/LevelFiles.h"

void EditorShortcut::Take() const {
  LevelFiles::Instance().Open(level);
  Scenes::Load("LevelEditorStartup");
}

namespace {

/// The last step of the editor's start.
class OpenLevelEditor : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Scenes::Load("LevelEditor");
  }
};
REGISTER(OpenLevelEditor)

}  // namespace
