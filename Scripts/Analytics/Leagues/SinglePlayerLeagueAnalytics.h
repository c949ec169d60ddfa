#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// Something has happened to the player in the collection league. Numbers below 0 and an empty
/// piece are left out.
struct SinglePlayerLeagueEvent {
  INNER_ENUM(EventType, event_start, enter_league, complete_league, reward_claimed)

  EventType Type = EventType::event_start;
  std::string LeagueId, PartitionId;
  int PlayerRank = -1, PlayerTier = -1;
  std::string CollectionPiece;
  int QualificationPiecesRequired = -1;
};

namespace AnalyticsManager {

void RecordSinglePlayerLeagueEvent(const SinglePlayerLeagueEvent& event);

}  // namespace AnalyticsManager
