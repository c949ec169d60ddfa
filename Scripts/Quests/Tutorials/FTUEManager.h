#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Quests/Tutorials/FTUEData.h"

struct ApplicationRestartEvent;
struct SceneEvent;

struct FTUEDataLoadedEvent : GameEvent {};

/// Starts the tutorial that belongs to a moment, once per player, and records it when it ends.
/// Tutorials are scripted graphs in templates of their names, and run below the manager's object.
class FTUEManager : public SceneSingleton<FTUEManager> {
  FIELDS(SceneSingleton<FTUEManager>)

 public:
  /// Loads the definitions; `FTUEDataLoadedEvent` follows, even if there are none.
  void Init();
  /// Overrides win over the loaded definitions, whichever come first.
  void SetFtueOverrideData(const FTUEData::Definitions& overrides);

  /// Whether a tutorial runs. Nothing else may open meanwhile.
  bool InFtueSequence() const { return !_currentRunningFtues.empty(); }
  bool IsFtueRunning(const std::string& name) const;
  /// Whether any tutorial's object exists, which can outlast the tutorial.
  bool FtueObjectsExist() const { return Object()->ChildCount() > 0; }
  /// Whether the object of this tutorial exists.
  bool IsShown(const std::string& name) const;
  /// The tutorial that belongs to this moment; empty if there is none.
  std::string FindFtue(const FTUETriggerData& moment) const {
    return _ftueData.GetFTUEbyTrigger(moment);
  }
  /// Whether a tutorial belongs to this moment that the player has not completed.
  bool WillFtueBeTriggered(const FTUETriggerEvent& event) const;
  /// Null if the tutorial has no definition.
  const FTUETriggerData* GetFtueTriggerData(const std::string& name) const {
    return _ftueData.Find(name);
  }
  /// The tutorial that gives some of a booster; empty if there is none.
  static std::string GetExplicitFtueByBoosterType(BoosterType booster);

  /// Counts a tutorial as running that other code has started.
  void FtueTriggeredManually(const std::string& name);
  /// After a lost level, drops all tutorials. After a won one, records the level's tutorial or, if
  /// `booster` was lent for it, the booster's.
  void FinishFtue(int levelId, bool success, BoosterType booster);
  /// Ends a tutorial without recording it.
  void CancelFtue(const std::string& name);
  /// Shows a tutorial without counting it as running.
  void DebugFTUE(const std::string& name);

 protected:
  void OnCreated() override;

 private:
  void ParseFTUEJson(const std::string& text);
  void OnReceiveTriggerEvent(const FTUETriggerEvent& event);
  void OnReceiveManualTriggerEvent(const FTUEManualTriggerEvent& event);
  void TriggerFTUE(const std::string& name, bool stillRunIfCompleted);
  void OnFTUEComplete(const FTUECompleteEvent& event);
  void FinishFtueOfLevel(int levelId);
  void OnRestart(const ApplicationRestartEvent& event) { CleanUpFTUEObjects(); }
  void OnSceneEvent(const SceneEvent& event) { CleanUpFTUEObjects(); }
  /// Drops all tutorials and undoes what they did to the screen.
  void CleanUpFTUEObjects();

  FTUEData _ftueData;
  std::vector<std::string> _currentRunningFtues;
  FTUEData::Definitions _ftueOverrideData;
};
