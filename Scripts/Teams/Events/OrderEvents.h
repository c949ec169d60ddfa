#pragma once

#include "Scripts/App/Core/Events.h"

// Events between the team event's screens.

/// The player has picked an order in the list.
struct TeamTaskSelectedEvent : GameEvent {};
/// The team popup takes no touches while an order is claimed or given back.
struct TeamUiInteractivityEvent : GameEvent {
  bool Enabled = true;
};

/// The map may suggest an order now. `CompleteSuggestionEvent` follows in any case.
struct SuggestOrderEvent : GameEvent {};
/// The suggestion is over, or there was none.
struct CompleteSuggestionEvent : GameEvent {};

// For the notice, which then shows what has counted for the player's order.
struct TallyCoins : GameEvent {};
struct TallyQuests : GameEvent {};
