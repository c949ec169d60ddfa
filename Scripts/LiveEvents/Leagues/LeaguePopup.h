#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/LiveEvents/Leagues/LeagueResult.h"
#include "Scripts/LiveEvents/Leagues/LeagueZones.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Lists/ListRows.h"

class CommonLeaderboard;
struct NetworkStatusChangedEvent;

/// The popup of all leagues with tiers. Lists the player's partition in three zones, with the
/// player's row in view. After a climb among the first three, that row flies to its new place. Each
/// league derives from `CommonLeaguePopupController`.
class LeaguePopup : public PopupController {
  FIELDS(PopupController, _timer, _loadingSpinner, _offlineScrim, _list, _rankBadge,
         _rankBadgeSprites, _tierName, _rankButton, _movingUp, _stayingSame, _movingDown,
         _flyingRow, _landing, _closeButton)
  METHODS(OpenRankPopup)

 public:
  using Entry = CommonLeagueLeaderboardEntry;

  /// Shows the leaderboard in memory, or fetches a new one and follows its updates.
  void Init(bool fetchNewLeaderboard);
  /// With `invokeOnClose`, the popup calls it and closes after `timeToClose` seconds.
  void InitWithSpecificData(const LeagueResult& result, std::function<void()> invokeOnClose = {},
                            float timeToClose = 0);
  /// Shows these rows instead of the leaderboard's.
  void InitWithCustomEntries(std::vector<Entry> customEntries);
  /// Shows all tiers.
  void OpenRankPopup();

 protected:
  using Row = Ref<SinglePlayerRankComponentController>;

  virtual Ref<CommonLeaderboard> League() const = 0;
  virtual const Class& RowClass() const = 0;
  virtual const Class& LocalRowClass() const = 0;
  /// Calls `OnLeagueLeaderboardUpdated` at each update of this league.
  virtual void FollowLeaderboard() = 0;
  /// The content id of what is counted.
  virtual std::string GetCollectionPiece() const { return {}; }

  virtual void OnLeagueLeaderboardUpdated();
  virtual void GenerateNewEntry(const Entry& entry, const Ref<SceneObject>& zone,
                                const std::string& collectionPiece, bool enableRewardIcon);
  /// `fill` gets the row when it is made. Rows are made in the order of the calls.
  void QueueRow(const Class& type, const Ref<SceneObject>& zone,
                std::function<void(const Row& row)> fill);
  virtual Task<> PlayMoveInAnimationAfterDelay();

  // The flight of the player's row, in three steps.
  Task<> LiftFlyingRow(Row from);
  Task<> FlyTo(Row destination);
  Task<> LandFlyingRow();

  void OnDestroyed() override;

  const Row& FlyingRow() const { return _flyingRow; }
  const Ref<ScrollView>& List() const { return _list; }
  Row _localRow;   ///< the player's, in the list
  Row _formerRow;  ///< during a climb, a copy of it at the old place

 private:
  void ShowBadge(int tier);
  void ShowRows(const std::vector<Entry>& entries, int partitionSize,
                const std::string& collectionPiece, bool enableRewardIcon);
  void ClearLeaderboardComponents();
  /// The zone of a rank.
  Ref<SceneObject> GetComponentToPlaceEntry(int rank) const;
  void QueueFormerRow(const Entry& entry, const std::string& collectionPiece);
  void LeaderboardLoaded(bool isLoaded);
  Task<> CenterPlayerRankInScrollList();
  Task<> CloseAfter(float seconds, std::function<void()> invokeOnClose);
  void OnOfflineStateChanged(const NetworkStatusChangedEvent& event);

  Ref<CustomTimer> _timer;
  Ref<SceneObject> _loadingSpinner, _offlineScrim, _closeButton;
  Ref<ScrollView> _list;
  Ref<Image> _rankBadge;
  std::vector<Asset<Sprite>> _rankBadgeSprites;  // by tier
  Ref<Text> _tierName;
  Ref<Button> _rankButton;
  Ref<SceneObject> _movingUp, _stayingSame,
      _movingDown;  // the zones' rows; their parents are the frames
  Row _flyingRow;
  Asset<Template> _landing;  // the effect where the row lands

  LeagueZones _zones;
  int _lowestRank = 0, _rowCount = 0;
  ListRows _rows;
  std::vector<Entry> _customEntries;
  Task<> _climb, _centering;
  bool _isClimbing = false;  // stays true if the popup closes during the climb
};
