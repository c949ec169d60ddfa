#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// Offers the looks of a place on the map as the reward of a quest.
struct ItemSelectEvent : GameEvent {
  std::string itemName;
  int selectionIdx = -1;
};
/// A look or an outfit was touched.
struct ItemSelectedEvent : GameEvent {
  int id = 0;
  std::string itemName;
};
/// False removes the hold timer.
struct ItemSelectTimerEvent : GameEvent {
  bool enabled = false;
};
