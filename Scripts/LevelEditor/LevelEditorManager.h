#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

class Text;

// With these the editor's panels keep each other current.
/// The edited board has changed, or another one has taken its place.
struct BoardChangesEvent : GameEvent {};
/// Another level or variant is edited.
struct LevelChangesEvent : GameEvent {};
/// A test play has been left for the editor.
struct LevelEditorBoardUnloadEvent : GameEvent {};

/// The program as the designers' tool for levels: exists from its start to its end, also while a
/// level is tried out, and holds what has been chosen for clicks and for test plays. What is edited
/// is the level manager's current level; see `EditedBoard`.
class LevelEditorManager : public PersistentSceneSingleton<LevelEditorManager>, public ToolChoice {
  FIELDS(PersistentSceneSingleton<LevelEditorManager>, _versionLabel)

 public:
  static constexpr const char* EditorVersion = "1.4";
  /// From the creation of the manager on.
  static bool IsEditMode;
  /// Otherwise the display counts what is collected in a test play at once.
  static bool ShowObjectiveTweens;

  /// Those that a test play begins with.
  std::vector<BoosterType> GetPrelevelAndHotStreakBoosters() const;

  int CurrentBoardIdx = 0;  ///< in the level's list of boards

  // Of test plays.
  float BoardTimeScale = 1;
  std::vector<BoosterType> AppliedPreLevelBooster;
  int HotStreakTier = 0;  ///< 0 to 3
  bool LossPrevention1 = false, LossPrevention2 = false;

 protected:
  void OnCreated() override;

 private:
  Ref<Text> _versionLabel;
};
