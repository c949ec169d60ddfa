#pragma once

#include "Scripts/LiveEvents/Leagues/CommonLeaguePopupController.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakRankComponentController.h"

/// The leaderboard of the Jelly Bean League.
class InfiniteStreakLeaguePopupController
    : public CommonLeaguePopupController<
          InfiniteStreakLeagueEventManager, InfiniteStreakLocalRankComponentController,
          InfiniteStreakRankComponentController, InfiniteStreakLeagueLeaderboardUpdate> {
  FIELDS(LeaguePopup, _infoButton)
  METHODS(OnInfoClick)

 public:
  static void Open(bool fetchNewLeaderboard);
  void SetInfoButtonActive(bool active) { _infoButton->SetActive(active); }
  /// Shows the rules.
  void OnInfoClick();

 protected:
  std::string GetCollectionPiece() const override {
    return InfiniteStreakLeagueEventManager::ICON_KEY;
  }

 private:
  Ref<SceneObject> _infoButton;
};
