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

/// What the popups of all leagues with tiers do: they list the player's partition in three zones,
/// with his own row in view. When he has climbed among the first three since he last looked, that
/// flies there. Each league derives from `CommonLeaguePopupController`, which tells what it is made
/// of.
class LeaguePopup : public PopupController {
  FIELDS(PopupController, _timer, _loadingSpinner, _offlineScrim, _list, _rankBadge,
         _rankBadgeSprites, _tierName, _rankButton, _movingUp, _stayingSame, _movingDown,
         _flyingRow, _landing, _closeButton)
  METHODS(OpenRankPopup)

 public:
  using Entry = CommonLeagueLeaderboardEntry;

  /// The league's leaderboard: a new one, and whatever follows it, or that in memory.
  void Init(bool fetchNewLeaderboard);
  /// With `invokeOnClose`, the popup calls that and closes by itself after so many seconds.
  void InitWithSpecificData(const LeagueResult& result, std::function<void()> invokeOnClose = {},
                            float timeToClose = 0);
  /// These rows in place of the leaderboard's.
  void InitWithCustomEntries(std::vector<Entry> customEntries);
  /// Shows all tiers.
  void OpenRankPopup();

 protected:
  using Row = Ref<SinglePlayerRankComponentController>;

  virtual Ref<CommonLeaderboard> League() const = 0;
  virtual const Class& RowClass() const = 0;
  virtual const Class& LocalRowClass() const = 0;
  /// Has `OnLeagueLeaderboardUpdated` called at each update of this league.
  virtual void FollowLeaderboard() = 0;
  /// The content id of what is counted.
  virtual std::string GetCollectionPiece() const { return {}; }

  virtual void OnLeagueLeaderboardUpdated();
  virtual void GenerateNewEntry(const Entry& entry, const Ref<SceneObject>& zone,
                                const std::string& collectionPiece, bool enableRewardIcon);
  /// The row is handed over when it is made, in the order of the requests.
  void QueueRow(const Class& type, const Ref<SceneObject>& zone,
                std::function<void(const Row& row)> fill);
  virtual Task<> PlayMoveInAnimationAfterDelay();

  // The player's row on its way, in three steps.
  Task<> LiftFlyingRow(Row from);
  Task<> FlyTo(Row destination);
  Task<> LandFlyingRow();

  void OnDestroyed() override;

  const Row& FlyingRow() const { return _flyingRow; }
  const Ref<ScrollView>& List() const { return _list; }
  Row _localRow;   ///< the player's, in the list
  Row _formerRow;  ///< while he climbs, a copy of it where he was

 private:
  void ShowBadge(int tier);
  void ShowRows(const std::vector<Entry>& entries, int partitionSize,
                const std::string& collectionPiece, bool enableRewardIcon);
  void ClearLeaderboardComponents();
  /// Where a rank stands.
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
  Asset<Template> _landing;  // the effect where it comes down

  LeagueZones _zones;
  int _lowestRank = 0, _rowCount = 0;
  ListRows _rows;
  std::vector<Entry> _customEntries;
  Task<> _climb, _centering;
  bool _isClimbing = false;  // also when the popup is closed meanwhile, which stops the routine
};
