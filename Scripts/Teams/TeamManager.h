#pragma once

#include "Scripts/App/Core/Singletons.h"

/// The player's team.
class TeamManager : public SingletonObject<TeamManager> {
 public:
  bool HasTeam() const { return false; }
};
