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

/// The tutorials: begins the one that belongs to a moment, once for each player, and records it
/// when it has come to its end. Each is a template of its name, a scripted graph, which runs below
/// the manager's object.
class FTUEManager : public SceneSingleton<FTUEManager> {
  FIELDS(SceneSingleton<FTUEManager>)

 public:
  /// Loads the definitions; `FTUEDataLoadedEvent` follows, also when there are none.
  void Init();
  /// They win over the loaded definitions, whichever come first.
  void SetFtueOverrideData(const FTUEData::Definitions& overrides);

  /// A tutorial runs; nothing else is to be shown.
  bool InFtueSequence() const { return !_currentRunningFtues.empty(); }
  bool IsFtueRunning(const std::string& name) const;
  /// What a tutorial has brought may stay longer than it runs.
  bool FtueObjectsExist() const { return Object()->ChildCount() > 0; }
  /// The same of a single one.
  bool IsShown(const std::string& name) const;
  /// The one that belongs to this moment; empty for none.
  std::string FindFtue(const FTUETriggerData& moment) const {
    return _ftueData.GetFTUEbyTrigger(moment);
  }
  /// Whether one belongs to this moment that the player does not know yet.
  bool WillFtueBeTriggered(const FTUETriggerEvent& event) const;
  /// Null for a tutorial without a definition.
  const FTUETriggerData* GetFtueTriggerData(const std::string& name) const {
    return _ftueData.Find(name);
  }
  /// Of the tutorial that gives some of a booster; empty for a booster without one.
  static std::string GetExplicitFtueByBoosterType(BoosterType booster);

  /// Counts one as running that somebody else has started.
  void FtueTriggeredManually(const std::string& name);
  /// Ends the tutorials of a level: a lost one drops them, a won one records them.
  void FinishFtue(int levelId, bool success, BoosterType booster);
  /// It runs no more, and is not recorded.
  void CancelFtue(const std::string& name);
  /// Shows a tutorial without counting it.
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
  /// Drops all tutorials, and undoes what they have done to the screen.
  void CleanUpFTUEObjects();

  FTUEData _ftueData;
  std::vector<std::string> _currentRunningFtues;
  FTUEData::Definitions _ftueOverrideData;
};
