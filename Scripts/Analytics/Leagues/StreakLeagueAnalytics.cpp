#include "Scripts/Analytics/Leagues/StreakLeagueAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordInfiniteStreakLeagueEvent(
    const InfiniteStreakLeagueAnalyticsEvent& event) {
  ValueMap values{
      {"league_event_type", ToText(event.Type)},   {"league_id", event.LeagueId},
      {"partition_id", event.PartitionId},         {"levels_played", event.LevelsPlayed},
      {"moves_multiplier", event.MovesMultiplier}, {"submitted_score", event.SubmittedScore}};
  auto addKnown = [&](const char* name, int value) {
    if (value >= 0) values[name] = value;
  };
  addKnown("pending_score", event.PendingScore);
  addKnown("league_tier", event.PlayerTier);
  addKnown("league_rank_actual", event.RankActual);
  addKnown("league_rank_potential", event.RankPotential);
  if (std::string attempt = LevelAttemptId(); !attempt.empty())
    values["level_attempt_id"] = attempt;
  RecordEvent(AnalyticsEventType::infinite_streak_league_event, std::move(values));
}
