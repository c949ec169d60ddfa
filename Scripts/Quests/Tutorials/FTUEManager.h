#pragma once

#include <string>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"

struct FTUETriggerEvent;

struct FTUEDataLoadedEvent : GameEvent {};

/// The tutorials.
class FTUEManager : public SceneSingleton<FTUEManager> {
  FIELDS(SceneSingleton<FTUEManager>)

 public:
  /// Loads the definitions; `FTUEDataLoadedEvent` follows, also when there are none.
  void Init();

  /// A tutorial runs; nothing else is to be shown.
  bool InFtueSequence() const { return _inFtueSequence; }
  void SetInFtueSequence(bool runs) { _inFtueSequence = runs; }
  bool IsFtueRunning(const std::string& ftueId) const { return false; }
  bool WillFtueBeTriggered(const FTUETriggerEvent& event) const { return false; }
  void FinishFtue(int levelId, bool success, BoosterType booster) { _inFtueSequence = false; }
  /// Empty for a booster without a tutorial.
  static std::string GetExplicitFtueByBoosterType(BoosterType boosterType) { return ""; }

 private:
  void OnTrigger(const FTUETriggerEvent& event);

  Value _definitions;
  bool _inFtueSequence = false;
};
