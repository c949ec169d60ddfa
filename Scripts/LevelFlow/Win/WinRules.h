#pragma once

#include <string>

#include "Scripts/App/Modes/MetaGameMode.h"

struct StoreItem;

/// What a win brings, and where the player goes after it.
namespace WinRules {

struct Coins {
  int reward = 0;  ///< of the level's bundle
  int bonus = 0;   ///< for the moves that were left
};

/// A bundle that the catalogue lacks has no coins.
Coins CoinsOf(const StoreItem* bundle, int movesRemaining);
/// That of the level that was played last: its win may have begun another one, or ended it.
MetaGameMode ModeOfLevel();
bool IsWonInLeague();
/// Empty where the mode pays nothing for the level.
std::string RewardBundleId(MetaGameMode mode, int levelId);
/// The trophies that the running league gives for the level.
int LeaguePoints(int levelId);
/// A tutorial, an event, the team or a sale has something to show on the map.
bool IsAwaitedOnMap();

}  // namespace WinRules
