#include "Scripts/Analytics/Leagues/CupcakeRunAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordLeagueEvent(const std::string& eventType, const std::string& leagueId,
                       const LeagueDetails& details) {
  ValueMap event{{"league_event_type", eventType}, {"league_id", leagueId}};
  auto addText = [&](const char* name, const std::string& text) {
    if (!text.empty()) event[name] = text;
  };
  auto addNumber = [&](const char* name, int number) {
    if (number != -1) event[name] = number;
  };
  addNumber("total_league_levels_played", details.leagueProgression);
  addText("league_reward_bundle_won", details.rewardWon);
  addNumber("league_rank_in_group", details.rank);
  addText("partition_id", details.partitionId);
  addText("level_attempt_id", details.levelAttemptId);
  RecordEvent(AnalyticsEventType::league_event, event);
}

}  // namespace AnalyticsManager
