#pragma once

#include "Scripts/App/Core/Events.h"

struct SeasonPassPurchasedEvent : GameEvent {};

/// The theme's pictures have been loaded.
struct SeasonPassThemeUpdatedEvent : GameEvent {};
/// An element has changed its pictures for those of a theme.
struct SeasonPassThemeUpdateCompletedEvent : GameEvent {};

// A time in which levels pay a multiple of their badges.
struct SeasonPassDoubleBadgeEventStart : GameEvent {};
struct SeasonPassDoubleBadgeEventEnd : GameEvent {};

// The player takes a level's prize.
struct SeasonPassPrizeClaimStart : GameEvent {
  int LevelClaiming = 0;
};
struct SeasonPassPrizeClaimComplete : GameEvent {
  int LevelClaimed = 0;
};
struct MegaPrizeClaimCompletedEvent : GameEvent {};
