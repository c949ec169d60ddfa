#pragma once

#include <string>

namespace AnalyticsManager {

/// What an event of the Cupcake Run says besides its type and run. Leaves out empty texts and -1.
struct LeagueDetails {
  int leagueProgression = -1;  ///< levels won in it
  std::string rewardWon;       ///< a bundle
  int rank = -1;
  std::string partitionId, levelAttemptId;
};
void RecordLeagueEvent(const std::string& eventType, const std::string& leagueId,
                       const LeagueDetails& details = {});

}  // namespace AnalyticsManager
