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

/// `reward` is 0 if the catalogue lacks the bundle.
Coins CoinsOf(const StoreItem* bundle, int movesRemaining);
/// The mode of the last played level. The win may have changed the present one.
MetaGameMode ModeOfLevel();
bool IsWonInLeague();
/// Empty if the mode pays nothing for the level.
std::string RewardBundleId(MetaGameMode mode, int levelId);
/// The league's trophies for the level.
int LeaguePoints(int levelId);
/// Whether a tutorial, an event, the team or a sale has something to show on the map.
bool IsAwaitedOnMap();

}  // namespace WinRules
