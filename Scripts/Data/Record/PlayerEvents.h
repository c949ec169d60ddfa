#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// The save file has given a record; the back end may still replace it.
struct LoadPlayerSaveDataEvent : GameEvent {};
/// The player's record has been loaded, or replaced.
struct PlayerDataLoadedEvent : GameEvent {};
/// The player has gone further on another device: that one's record has replaced this one's. What
/// the device had noted for its own record alone is void.
struct RecordTakenOverEvent : GameEvent {};
/// The back end has answered a sync.
struct DataSyncCompleteEvent : GameEvent {
  bool Success = false;
};

/// Regular lives, or those of an event.
struct PlayerLivesUpdatedEvent : GameEvent {};
struct PlayerInventoryUpdatedEvent : GameEvent {};
/// The coins are about to change: listeners still see the old balance.
struct PlayerCurrencyUpdatedEvent : GameEvent {
  int CurrencyDelta = 0;
};
/// The time of an unlimited booster has run out.
struct PlayerUnlimitedBoosterUpdatedEvent : GameEvent {
  std::string UnlimitedBoosterId;
};
