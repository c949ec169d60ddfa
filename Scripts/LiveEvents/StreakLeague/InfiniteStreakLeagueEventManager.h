#pragma once

#include "Scripts/Analytics/Leagues/StreakLeagueAnalytics.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/LevelFlow/Rewards/RewardBoxes.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboardEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventConfig.h"
#include "Scripts/LiveEvents/StreakLeague/SubmitRows.h"

struct ExitBoardSceneEvent;
struct LevelEvent;
struct LevelSuccessDataSyncCompleteEvent;
struct RecordTakenOverEvent;

/// The player has been put into a partition.
struct InfiniteStreakLeagueQualificationEvent : GameEvent {};
/// The leaderboard in memory has changed.
struct InfiniteStreakLeagueLeaderboardUpdate : GameEvent {};

/// The Jelly Bean League. The moves left in a won level become beans, more of them with each win in
/// a row. Handing in the beans adds them to the player's score; a lost level takes those not handed
/// in. Either way a new streak begins.
///
/// In the player's data, `badges` are the beans at risk and `progress["LEVEL"]` those handed in.
/// `maxEventLevel` counts won levels: first those that qualify, then also the streak.
class InfiniteStreakLeagueEventManager
    : public CommonLeaderboardEventManager<InfiniteStreakLeagueEventConfig,
                                           InfiniteStreakLeagueLeaderboardUpdate> {
 public:
  /// The content id of the beans, also with a white rim.
  static constexpr const char* ICON_KEY = "Icn_InfiniteStreakLeague_ScoreIcon";
  static constexpr const char* ICON_KEY_BORDERED = "Icn_InfiniteStreakLeague_ScoreIconBordered";
  static constexpr const char* PROGRESS_KEY = "LEVEL";
  static constexpr const char* INFINITE_STREAK_LEAGUE_JELLY_BEANS =
      "INFINITE_STREAK_LEAGUE_JELLY_BEANS";
  static constexpr const char* FTUE2_KEY = "ftue2";
  /// The command that tells players that they have qualified.
  static constexpr const char* QualificationCommand = "OpenInfiniteStreakLeagueQualificationPopup";

  InfiniteStreakLeagueEventManager();

  /// Whether levels count now.
  static bool IsProperMetaGameMode();
  bool IsQualifiedForEvent() const override;
  int GetQualificationRequired() const override;
  void SyncLocalPlayerDataIfNeeded() override;

  // The streak. An offset of -1 stands for the win before the last one.

  int WinsInStreak() const;
  /// From 0, also for the first win.
  int MachineIndex(int levelOffset) const;
  int MachineIndexForLevel(int level) const;
  /// -1 without an event.
  int GetMultiplier(int levelOffset) const;
  /// Whether the first win of a streak has been explained.
  bool IsFtue2Complete() const { return IsFtueComplete(FTUE2_KEY); }
  void SetFtue2Complete() { SetFtueComplete(FTUE2_KEY); }

  // The beans.

  /// The beans at risk; -1 if there is no data.
  int GetPendingScore() const;
  int GetSubmittedScore() const;
  int ConvertMovesToScore(int moves) const;
  /// The beans of the level just won.
  int GetJustCollectedScore() const;
  /// Returns the beans of the level just won, only once.
  int TakeBeansToTally();
  void IncrementScore(int count);
  void SubmitScore();
  /// Resets streak and beans if a loss is due, or always with `force`.
  void TryResetProgress(bool force);
  /// Whether a lost level will take the beans when the player leaves the board.
  bool IsLossDue() const;
  /// Whether the lose module has shown the loss.
  bool HasShownPostLevelLose = false;
  RewardMap GetItemsLost() const override;

  // Handing in.

  /// -1 if the player has no row.
  int GetActualRank() const;
  int GetPotentialRank() const;
  SubmitRows::Rows GetCustomEntriesForSubmitPurposes() const;

  /// The chest in which a rank's prize comes.
  static RewardBoxType TierToBoxType(int rank);
  /// Reports to the analytics, with the state of the current event.
  void Record(InfiniteStreakLeagueAnalyticsEvent::EventType type) const;

 protected:
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void FinishedLoadingData(bool success) override;
  Owner<AbstractCommand> MakeRewardCommand(const RewardMap& rewards,
                                           const LeagueResult& result) override;
  void OnResultKnown(const LeagueResult& result) override;

 private:
  void OnLevelEvent(const LevelEvent& event);
  void OnExitBoardSceneEvent(const ExitBoardSceneEvent&) { TryResetProgress(false); }
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void NoteLoss();
  void CountTowardsQualification();
  void ShowQualification();

  void OnLevelSynced(const LevelSuccessDataSyncCompleteEvent& event);
  void Enter(const std::string& partitionId);

  InfiniteStreakLeagueAnalyticsEvent RecordOfEnd(InfiniteStreakLeagueAnalyticsEvent::EventType type,
                                                 const LeagueResult& result) const;
};
