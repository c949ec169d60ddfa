#include "Scripts/Analytics/Leagues/StreakLeagueAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordInfiniteStreakLeagueEvent(
    const InfiniteStreakLeagueAnalyticsEvent& event) {
  RecordEvent(infinite_streak_league_event,
              {{"league_event_type", ToText(event.Type)},
               {"league_id", event.LeagueId},
               {"partition_id", event.PartitionId},
               {"levels_played", event.LevelsPlayed},
               {"moves_multiplier", event.MovesMultiplier},
               {"submitted_score", event.SubmittedScore},
               {"pending_score", UnlessNegative(event.PendingScore)},
               {"league_tier", UnlessNegative(event.PlayerTier)},
               {"league_rank_actual", UnlessNegative(event.RankActual)},
               {"league_rank_potential", UnlessNegative(event.RankPotential)},
               {"level_attempt_id", UnlessEmpty(LevelAttemptId())}});
}
