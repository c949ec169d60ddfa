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
/// The leaderboard in memory is another one.
struct InfiniteStreakLeagueLeaderboardUpdate : GameEvent {};

/// The league of winning streaks. The moves that are left of a won level become beans, more of them
/// with each win in a row. A lost level takes all that have not been handed in; handing them in
/// counts them for the leaderboard. Either way the streak begins anew.
///
/// In the player's data `badges` are the beans at risk and `progress["LEVEL"]` those handed in;
/// `maxEventLevel` counts the won levels: first those that qualify, then on from there the streak.
class InfiniteStreakLeagueEventManager
    : public CommonLeaderboardEventManager<InfiniteStreakLeagueEventConfig,
                                           InfiniteStreakLeagueLeaderboardUpdate> {
 public:
  /// The beans, as a content id; also with a white rim.
  static constexpr const char* ICON_KEY = "Icn_InfiniteStreakLeague_ScoreIcon";
  static constexpr const char* ICON_KEY_BORDERED = "Icn_InfiniteStreakLeague_ScoreIconBordered";
  static constexpr const char* PROGRESS_KEY = "LEVEL";
  static constexpr const char* INFINITE_STREAK_LEAGUE_JELLY_BEANS =
      "INFINITE_STREAK_LEAGUE_JELLY_BEANS";
  static constexpr const char* FTUE2_KEY = "ftue2";
  /// The command that tells a player who has just qualified.
  static constexpr const char* QualificationCommand = "OpenInfiniteStreakLeagueQualificationPopup";

  InfiniteStreakLeagueEventManager();

  /// Only then do levels count.
  static bool IsProperMetaGameMode();
  bool IsQualifiedForEvent() const override;
  int GetQualificationRequired() const override;
  void SyncLocalPlayerDataIfNeeded() override;

  // The streak. An offset of -1 is the win before the last one.

  int WinsInStreak() const;
  /// From 0, which is also the first win's.
  int MachineIndex(int levelOffset) const;
  int MachineIndexForLevel(int level) const;
  /// -1 without an event.
  int GetMultiplier(int levelOffset) const;
  /// What the first win of a streak brings has been explained.
  bool IsFtue2Complete() const { return IsFtueComplete(FTUE2_KEY); }
  void SetFtue2Complete() { SetFtueComplete(FTUE2_KEY); }

  // The beans.

  /// Those at risk; -1 without data.
  int GetPendingScore() const;
  int GetSubmittedScore() const;
  int ConvertMovesToScore(int moves) const;
  /// Of the level that has just been won.
  int GetJustCollectedScore() const;
  /// The same for the map, which counts them once.
  int TakeBeansToTally();
  void IncrementScore(int count);
  void SubmitScore();
  /// Begins the streak anew if a loss is due, or in any case.
  void TryResetProgress(bool force);
  /// A level has been lost: the beans are gone as soon as the board is left.
  bool IsLossDue() const;
  /// The lose module has shown the loss that is due.
  bool HasShownPostLevelLose = false;
  RewardMap GetItemsLost() const override;

  // Handing in.

  /// -1 without a row of the player's.
  int GetActualRank() const;
  int GetPotentialRank() const;
  SubmitRows::Rows GetCustomEntriesForSubmitPurposes() const;

  /// In what a rank's prize comes.
  static RewardBoxType TierToBoxType(int rank);
  /// For analytics, with what is known of the current event.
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
