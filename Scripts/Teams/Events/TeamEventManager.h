#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"

/// The orders that a team fills together.
class TeamEventManager : public BaseEventManager<TeamEventConfig> {
 public:
  TeamEventManager();

  /// Orders of the player's team that are still to be filled.
  int GetRemainingTaskCount() const { return 0; }
  bool HasActiveTask() const { return false; }
  bool IsActiveTaskComplete() const { return false; }
};
