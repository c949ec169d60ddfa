#include "Scripts/LevelFlow/PostLevelWinManager.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/GameStoreUtils.h"

void PostLevelWinManager::InitializePostLevelWin(int movesRemaining, int levelId,
                                                 std::function<void()> explodeBoardPieces,
                                                 std::function<void()> skipAction) {
  LevelId = levelId;
  const StoreItem* reward =
      EconomyManager::Instance().GetBundleInfo(GameStoreUtils::GetBundleIdForLevelReward(levelId));
  CurrencyRewardAmount = reward ? reward->GetBundleHardCurrencyReward() : 0;
  CurrencyBonusAmount = GameStoreUtils::GetLevelSuccessCurrencyBonus(movesRemaining);
  ExplodeBoardPiecesAction = std::move(explodeBoardPieces);
  SkipBoardAction = std::move(skipAction);
}

void PostLevelWinManager::PostLevelWinAnalytics(PostLevelWinAnalyticsEvent::Module module,
                                                PostLevelWinAnalyticsEvent::Action action) const {
  // In the order of the two enumerations.
  static constexpr const char* Modules[] = {"fanfare", "rewards", "moves_league"};
  static constexpr const char* Actions[] = {"show",
                                            "skip",
                                            "submit_score",
                                            "continue_progress",
                                            "break_piggy_bank",
                                            "purchase_piggy_bank",
                                            "ad_watch",
                                            "next_level_open",
                                            "next_level_start",
                                            "exit"};
  AnalyticsManager::RecordEvent(AnalyticsEventType::post_level_win,
                                {{"level_attempt_id", CurrentLevelAttemptId()},
                                 {"current_played_level", LevelId},
                                 {"meta_game_mode", ToText(MetaGameModeUtils::CurrentMode())},
                                 {"module", Modules[static_cast<int>(module)]},
                                 {"action", Actions[static_cast<int>(action)]}});
}

void PostLevelWinManager::Reset() { CurrencyRewardAmount = CurrencyBonusAmount = 0; }
