#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct GlobalLeaderboardConfig : BaseEventConfig {};

/// The championship of all teams.
class TeamGlobalLeaderboardEventManager : public BaseEventManager<GlobalLeaderboardConfig> {
 public:
  TeamGlobalLeaderboardEventManager();
};
