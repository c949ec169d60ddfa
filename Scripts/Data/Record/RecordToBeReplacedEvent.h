#pragma once

#include "Scripts/App/Core/Events.h"

/// The record of another device will replace this one on the map, perhaps at once. Purchases can be
/// handed on to it (`PlayerPersistenceManager::HandOnPurchase`).
struct RecordToBeReplacedEvent : GameEvent {};
