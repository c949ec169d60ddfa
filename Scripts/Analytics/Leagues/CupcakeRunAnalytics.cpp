#include "Scripts/Analytics/Leagues/CupcakeRunAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordLeagueEvent(const std::string& eventType, const std::string& leagueId,
                                         const LeagueDetails& details) {
  RecordEvent(league_event,
              {{"league_event_type", eventType},
               {"league_id", leagueId},
               {"total_league_levels_played", UnlessNegative(details.leagueProgression)},
               {"league_reward_bundle_won", UnlessEmpty(details.rewardWon)},
               {"league_rank_in_group", UnlessNegative(details.rank)},
               {"partition_id", UnlessEmpty(details.partitionId)},
               {"level_attempt_id", UnlessEmpty(details.levelAttemptId)}});
}
