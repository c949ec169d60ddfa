#pragma once

#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Lists/ListRows.h"

class PlayerRankComponentController;
class ScrollView;
struct LeagueEventUpdate;
struct LeagueLeaderboardEntry;
struct LeagueLeaderboardUpdate;
struct NetworkStatusChangedEvent;

/// The leaderboard of the Cupcake Run, with a button into its next level.
class EndOfContentLeaguePopupController : public PopupController {
  FIELDS(PopupController, _timeLeft, _leaderboardContent, _leaderboardScrollView, _offlineScrim,
         _loadingSpinner)
  METHODS(OnPlay)

 public:
  /// Opens the popup, or says that it needs the network.
  static void Open();
  void Init() override;
  void OnPlay();

 private:
  void OnLeaderboardUpdate(const LeagueLeaderboardUpdate&);
  void OnEventUpdate(const LeagueEventUpdate&);
  void OnNetworkChanged(const NetworkStatusChangedEvent& event);
  void ShowOffline(bool isOffline);
  void AddRow(const LeagueLeaderboardEntry& entry, bool isOwn);
  void ShowRows();

  Ref<CustomTimer> _timeLeft;
  Ref<SceneObject> _leaderboardContent, _offlineScrim, _loadingSpinner;
  Ref<ScrollView> _leaderboardScrollView;

  ListRows _rows;
  Ref<PlayerRankComponentController> _ownRow;
  Notify<bool> _dataLoaded;
};
