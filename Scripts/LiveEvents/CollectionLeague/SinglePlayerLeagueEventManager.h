#pragma once

#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventConfig.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboardEventManager.h"

struct CollectEvent;
struct LevelEvent;
struct LevelSuccessDataSyncCompleteEvent;

/// The Bake-Off, a league of collectors. Each event names one piece. Players who have collected
/// enough of it in won levels are ranked by how many they collect. The score is saved in the
/// event's data and reaches the back end with the player's record.
class SinglePlayerLeagueEventManager
    : public CommonLeaderboardEventManager<SinglePlayerLeagueEventConfig,
                                           SinglePlayerLeagueLeaderboardUpdate> {
 public:
  SinglePlayerLeagueEventManager();

  std::string GetCollectionPiece() const;
  bool IsQualifiedForEvent() const override;
  int GetQualificationRequired() const override;
  void SyncLocalPlayerDataIfNeeded() override;

  /// Returns the pieces of the last level, only once.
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

  int _collectedPieces = 0;  // of the running or the last level
};
