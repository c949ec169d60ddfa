#pragma once

#include "Scripts/App/Core/Events.h"

// What the screens of the team event tell each other.

/// The player has picked an order in the list.
struct TeamTaskSelectedEvent : GameEvent {};
/// The team popup takes no touches while an order is claimed or given back.
struct TeamUiInteractivityEvent : GameEvent {
  bool Enabled = true;
};

/// The map may offer an order now ...
struct SuggestOrderEvent : GameEvent {};
/// ... and this answers it, whether or not there was something to offer.
struct CompleteSuggestionEvent : GameEvent {};

// The notice shows what has counted for the player's order.
struct TallyCoins : GameEvent {};
struct TallyQuests : GameEvent {};
