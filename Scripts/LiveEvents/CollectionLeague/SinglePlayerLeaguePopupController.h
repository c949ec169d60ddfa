#pragma once

#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaguePopupController.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"

/// The leaderboard of the Bake-Off.
class SinglePlayerLeaguePopupController
    : public CommonLeaguePopupController<
          SinglePlayerLeagueEventManager, SinglePlayerLocalRankComponentController,
          SinglePlayerRankComponentController, SinglePlayerLeagueLeaderboardUpdate> {
  FIELDS(LeaguePopup)

 public:
  static void Open(bool fetchNewLeaderboard);

 protected:
  std::string GetCollectionPiece() const override { return Manager()->GetCollectionPiece(); }
};
