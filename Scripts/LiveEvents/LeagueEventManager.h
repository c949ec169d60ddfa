#pragma once

#include <functional>

#include "Scripts/LiveEvents/BaseEventManager.h"

struct LeagueEventConfig : BaseEventConfig {};

/// A league with levels of its own for players who have won all others.
class LeagueEventManager : public BaseEventManager<LeagueEventConfig> {
 public:
  int GetCurrentEventLevel() const { return 0; }
  void OpenLeagueEndedPopup(const std::function<void(bool)>& callback) {}
};
