#include "Scripts/Analytics/Leagues/SinglePlayerLeagueAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordSinglePlayerLeagueEvent(const SinglePlayerLeagueEvent& event) {
  RecordEvent(
      single_player_league_event,
      {{"league_event_type", ToText(event.Type)},
       {"league_id", event.LeagueId},
       {"partition_id", event.PartitionId},
       {"league_rank_in_group", UnlessNegative(event.PlayerRank)},
       {"league_tier", UnlessNegative(event.PlayerTier)},
       {"collection_piece", UnlessEmpty(event.CollectionPiece)},
       {"qualification_pieces_required", UnlessNegative(event.QualificationPiecesRequired)}});
}
