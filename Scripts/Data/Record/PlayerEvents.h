#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// The save file has been read. The back end may still replace its record.
struct LoadPlayerSaveDataEvent : GameEvent {};
/// The player's record has been loaded, or replaced.
struct PlayerDataLoadedEvent : GameEvent {};
/// The record of another device will replace this one on the map, perhaps at once. Purchases can be
/// handed on to it (`PlayerPersistenceManager::HandOnPurchase`).
struct RecordToBeReplacedEvent : GameEvent {};
/// The record of another device, on which the player got further, has replaced this one. Anything
/// that this device noted for its own record is void.
struct RecordTakenOverEvent : GameEvent {};
/// A sync has ended.
struct DataSyncCompleteEvent : GameEvent {
  bool Success = false;
};

/// Regular or event lives have changed.
struct PlayerLivesUpdatedEvent : GameEvent {};
struct PlayerInventoryUpdatedEvent : GameEvent {};
/// The coins are about to change: listeners still see the old balance.
struct PlayerCurrencyUpdatedEvent : GameEvent {
  int CurrencyDelta = 0;
};
/// An unlimited booster has run out.
struct PlayerUnlimitedBoosterUpdatedEvent : GameEvent {
  std::string UnlimitedBoosterId;
};
