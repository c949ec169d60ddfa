#pragma once

#include <functional>

#include "Scripts/App/Core/Singletons.h"

struct PostLevelWinAnalyticsEvent {
  enum class Module { fanfare, rewards, moves_league };
  enum class Action {
    show,
    skip,
    submit_score,
    continue_progress,
    break_piggy_bank,
    purchase_piggy_bank,
    ad_watch,
    next_level_open,
    next_level_start,
    exit
  };
};

/// The figures of the level that has just been won, for its celebration. It pays nothing.
class PostLevelWinManager : public SingletonObject<PostLevelWinManager> {
 public:
  /// `explodeBoardPieces` clears the board; `skipAction` has the win handled at once.
  void InitializePostLevelWin(int movesRemaining, int levelId,
                              std::function<void()> explodeBoardPieces,
                              std::function<void()> skipAction);
  void PostLevelWinAnalytics(PostLevelWinAnalyticsEvent::Module module,
                             PostLevelWinAnalyticsEvent::Action action) const;
  void Reset();

  int CurrencyTotalAmount() const { return CurrencyRewardAmount + CurrencyBonusAmount; }

  std::function<void()> ExplodeBoardPiecesAction, SkipBoardAction;
  int CurrencyRewardAmount = 0;
  int CurrencyBonusAmount = 0;  ///< for the moves that were left
  int LevelId = 0;
  int PiggyTransitionToFullLevel = 0;  ///< the level whose win filled the piggy bank
};
