#include "Scripts/Analytics/Leagues/SinglePlayerLeagueAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordSinglePlayerLeagueEvent(const SinglePlayerLeagueEvent& event) {
  ValueMap parameters{{"league_event_type", ToText(event.Type)},
                      {"league_id", event.LeagueId},
                      {"partition_id", event.PartitionId}};
  auto addNumber = [&](const char* name, int number) {
    if (number >= 0) parameters[name] = number;
  };
  addNumber("league_rank_in_group", event.PlayerRank);
  addNumber("league_tier", event.PlayerTier);
  if (!event.CollectionPiece.empty()) parameters["collection_piece"] = event.CollectionPiece;
  addNumber("qualification_pieces_required", event.QualificationPiecesRequired);
  RecordEvent(AnalyticsEventType::single_player_league_event, std::move(parameters));
}
