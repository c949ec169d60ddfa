#pragma once

#include <string>

/// A level of the season that the player has reached.
struct SeasonPassLevelStatus {
  int requiredBadges = 0;  ///< for this level
  int levelCompleted = 0, levelStarted = 0;
  int unclaimedPaid = 0, unclaimedFree = 0;
  int wins = 0;            ///< since the level before
  int tierCompleted = -1;  ///< none: -1
};

/// What the season pass reports. Prices are in cents; a season's id is that of its event.
namespace AnalyticsManager {

void RecordSeasonPassStart(const std::string& seasonId);
void RecordSeasonPassEnd(const std::string& seasonId, int unclaimedFree, int unclaimedPaid);
void RecordSeasonPassConvert(const std::string& seasonId, int unclaimedFree, int priceUsd,
                             int priceCoins);
void RecordSeasonPassBadgesEarned(int badges, const std::string& levelDifficulty, int multiplier);
void RecordSeasonPassLevelStatus(const SeasonPassLevelStatus& status);
void RecordSeasonPassCompleteFinalLevel(int levels);
void RecordSeasonPassPrizeClaim(int level, int unclaimed, bool isEndOfSeason, bool isPaid);
void RecordSeasonPassMegaPrizeUnlock(int requiredBadges);
void RecordSeasonPassMegaPrizeClaim(int requiredBadges);
void RecordSeasonPassBonusBadgeEventStart(const std::string& seasonId, const std::string& bonusId,
                                          int multiplier);
void RecordSeasonPassBonusBadgeEventEnd(const std::string& seasonId, const std::string& bonusId);
void RecordTeamSeasonPassCoinCollect(int coins, const std::string& teammateId);

}  // namespace AnalyticsManager
