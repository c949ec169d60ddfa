#pragma once

#include "Scripts/App/Core/Singletons.h"

/// The player's team.
class TeamManager : public SingletonObject<TeamManager> {
 public:
  bool IsTeamUnlocked() const { return _isUnlocked; }
  bool HasTeam() const { return _hasTeam; }
  /// For tests and tools, until there are teams.
  void Pretend(bool isUnlocked, bool hasTeam) { _isUnlocked = isUnlocked, _hasTeam = hasTeam; }

 private:
  bool _isUnlocked = false, _hasTeam = false;
};
