#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// What the player has reached in one live event. Each family of events uses the members that it
/// needs; times are milliseconds since 1970.
struct PlayerEventData {
  int maxEventLevel = 0;
  std::vector<std::string> eventFtues;     ///< tutorials done in this event
  std::optional<std::string> partitionId;  ///< which leaderboard the player is on
  int eventLives = 0;
  int maxEventLives = 0;
  std::int64_t nextEventLifeMs = 0;
  std::map<int, bool> claimedMilestones;
  int lastWatchedMilestoneNumber = 0;
  bool rewardClaimed = false;
  bool qualificationRewardClaimed = false;
  bool hasQualified = false;
  std::map<std::string, int> progress;
  int badges = 0;
  int tierIndex = 0;
  bool resetMedals = false;
  int currentLevelIndex = 0;
  std::optional<std::map<int, bool>> claimedFreePrizes;
  std::optional<std::map<int, bool>> claimedPaidPrizes;
  std::optional<std::vector<int>> triggeredIndexes;
  bool endOfSeasonFOMO = false;
  bool megaPrizeAvailable = false;
  bool coreMegaPrizeClaimed = false;
  std::map<int, std::int64_t> unlockTimetamps;  ///< stored but not used
  /// Since when no event has needed this; 0 while one does.
  std::int64_t unneededSinceMs = 0;

  /// Whether the player has joined the event.
  static bool IsInitialized(const std::string& eventId);
  /// The player's data for an event. If there is none and `autoCreate` is false, a blank that is
  /// not saved.
  static PlayerEventData& GetEventData(const std::string& eventId, bool autoCreate = false);
  /// Clamps the lives to 0..`maxEventLives` and raises an event.
  void AddLives(int delta);
  std::string ToString() const;
  bool operator==(const PlayerEventData&) const = default;

  RECORD(maxEventLevel, eventFtues, partitionId, eventLives, maxEventLives, nextEventLifeMs,
         claimedMilestones, lastWatchedMilestoneNumber, rewardClaimed, qualificationRewardClaimed,
         hasQualified, progress, badges, tierIndex, resetMedals, currentLevelIndex,
         claimedFreePrizes, claimedPaidPrizes, triggeredIndexes, endOfSeasonFOMO,
         megaPrizeAvailable, coreMegaPrizeClaimed, unlockTimetamps, unneededSinceMs)
};
