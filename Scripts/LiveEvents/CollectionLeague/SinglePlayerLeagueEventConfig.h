#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueEventConfig.h"

/// Both maps have one entry: the piece that is collected.
struct SinglePlayerLeagueEventConfig : CommonLeagueEventConfig {
  ItemMap<int> QualificationRequirements;  ///< how many pieces qualify for the league
  ItemMap<int> CollectionPoints;

  RECORD_OF(CommonLeagueEventConfig, QualificationRequirements, CollectionPoints)
};

namespace SinglePlayerLeagueHelpers {

/// A content id; empty if there is no configuration or no piece in it.
std::string GetCollectionPiece(const SinglePlayerLeagueEventConfig* config);
/// -1 if there is none.
int GetQualificationPiecesRequired(const SinglePlayerLeagueEventConfig* config);

}  // namespace SinglePlayerLeagueHelpers

/// The player has been put into a partition.
struct SinglePlayerLeagueQualificationEvent : GameEvent {};
/// The leaderboard in memory has changed.
struct SinglePlayerLeagueLeaderboardUpdate : GameEvent {};
