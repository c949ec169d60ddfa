#pragma once

#include <vector>

#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/PopupController.h"

class PlayerRankComponentController;
class ScrollView;
class Text;
struct LeagueEventUpdate;
struct LeagueLeaderboardEntry;
struct LeagueLeaderboardUpdate;
struct NetworkStatusChangedEvent;

/// The leaderboard of the Cupcake Run, with the way into its next level.
class EndOfContentLeaguePopupController : public PopupController {
  FIELDS(PopupController, _timeLeft, _leaderboardContent, _leaderboardScrollView, _offlineScrim,
         _loadingSpinner)
  METHODS(OnPlay)

 public:
  /// Opens it, or tells that it needs the back end.
  static void Open();
  void Init() override;
  void OnPlay();

 private:
  Task<> ShowTimeLeft();
  void OnLeaderboardUpdate(const LeagueLeaderboardUpdate&);
  void OnEventUpdate(const LeagueEventUpdate&);
  void OnNetworkChanged(const NetworkStatusChangedEvent& event);
  void ShowOffline(bool isOffline);
  void ClearRows();
  void AddRow(const LeagueLeaderboardEntry& entry, bool isOwn, bool isLast);
  void ShowRows();

  Ref<Text> _timeLeft;
  Ref<SceneObject> _leaderboardContent, _offlineScrim, _loadingSpinner;
  Ref<ScrollView> _leaderboardScrollView;

  std::vector<Ref<PlayerRankComponentController>> _rows;
  Ref<PlayerRankComponentController> _ownRow;
  int _listing = 0;  // counts the times that the rows were made
  Notify<bool> _dataLoaded;
};
