#pragma once

#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventConfig.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboardEventManager.h"

struct CollectEvent;
struct LevelEvent;
struct LevelSuccessDataSyncCompleteEvent;

/// The collection league, which the player knows as the bake-off. Each event names one piece: who
/// has collected some of it in won levels is ranked by how many he collects from then on. The score
/// lies in the event's saved data and reaches the back end with the player's record.
class SinglePlayerLeagueEventManager
    : public CommonLeaderboardEventManager<SinglePlayerLeagueEventConfig,
                                           SinglePlayerLeagueLeaderboardUpdate> {
 public:
  SinglePlayerLeagueEventManager();

  std::string GetCollectionPiece() const;
  bool IsQualifiedForEvent() const override;
  int GetQualificationRequired() const override;
  void SyncLocalPlayerDataIfNeeded() override;

  /// Of the last level; they are handed out once.
  int GetCollectedPieces() { return std::exchange(_collectedPieces, 0); }
  RewardMap GetItemsLost() const override;
  std::string GetRewardBundleId() const override;
  NoticePlacement GetNoticePlacement() const override;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  std::string AnalyticsContext() const override;

 protected:
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void OnInvited() override;
  void FinishedLoadingData(bool success) override;
  void OnEventComplete() override;
  Owner<AbstractCommand> MakeRewardCommand(const RewardMap& rewards,
                                           const LeagueResult& result) override;
  void OnResultKnown(const LeagueResult& result) override;

 private:
  bool IsCounting() const;
  void OnLevelEvent(const LevelEvent& event);
  void OnCollectEvent(const CollectEvent& event);
  void OnLevelSynced(const LevelSuccessDataSyncCompleteEvent& event);
  void Enter(const std::string& partitionId);

  int _collectedPieces =
      0;  // in the running level, or in the last one until the map has shown them
};
