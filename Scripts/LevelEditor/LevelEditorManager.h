#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

class Text;

// Events that keep the editor's panels up to date.
/// The edited board has changed, or another board is edited now.
struct BoardChangesEvent : GameEvent {};
/// Another level or variant is edited now.
struct LevelChangesEvent : GameEvent {};
/// A test play has been left for the editor.
struct LevelEditorBoardUnloadEvent : GameEvent {};

/// Keeps what a designer has chosen for clicks and for test plays. It exists from the editor's
/// start to its end, also during test plays. The edited level is the level manager's current one;
/// see `EditedBoard`.
class LevelEditorManager : public PersistentSceneSingleton<LevelEditorManager>, public ToolChoice {
  FIELDS(PersistentSceneSingleton<LevelEditorManager>, _versionLabel)

 public:
  static constexpr const char* EditorVersion = "1.4";
  /// True from the creation of the manager on.
  static bool IsEditMode;
  /// Whether collected pieces fly to the display in a test play. If not, they are counted at once.
  static bool ShowObjectiveTweens;

  /// Returns all boosters that a test play begins with.
  std::vector<BoosterType> GetPrelevelAndHotStreakBoosters() const;

  int CurrentBoardIdx = 0;  ///< in the level's list of boards

  // Settings of test plays.
  float BoardTimeScale = 1;
  std::vector<BoosterType> AppliedPreLevelBooster;
  int HotStreakTier = 0;  ///< 0 to 3
  bool LossPrevention1 = false, LossPrevention2 = false;

 protected:
  void OnCreated() override;

 private:
  Ref<Text> _versionLabel;
};
