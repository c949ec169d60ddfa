#pragma once

#include <functional>
#include <optional>

#include "Scripts/Analytics/Level/PostLevelWinAnalytics.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Store/PiggyBank/PiggyBankConfig.h"

enum class AdPlacement : int;
struct AdsManagerUpdateEvent;
struct LevelSuccessDataSyncCompleteEvent;
struct AuthEvent;
struct ResetPlayerEvent;

/// The amounts of the last won level, and what its celebration may offer. The level pays its
/// reward; this class only pays the second one, for an advertisement.
class PostLevelWinManager : public SingletonObject<PostLevelWinManager> {
 public:
  /// The remote value "post_level_win_v2".
  struct PostLevelWinV2Config {
    int NextLevelButtonUnlockLevelId = 0, PostLevelWinAdButtonUnlockLevelId = 0;
    RECORD(NextLevelButtonUnlockLevelId, PostLevelWinAdButtonUnlockLevelId)
  };
  struct PiggyInfo {
    int CurrentCoins = 0;  ///< before the win
    int RewardAmount = 0, MaxCoinCount = 0;
    std::optional<PiggyBankConfig> Config;
  };
  struct InfiniteStreakLeagueInfo {
    int RemainingMovesAmount = 0;
    int CachedScore = 0;  ///< the league's score for the moves
    void Cleanup() { *this = {}; }
  };

  /// The most items that fly from one counter.
  static constexpr int MAX_TWEEN_ITEMS = 8;

  PostLevelWinManager();

  /// `explodeBoardPieces` clears the board; `skipAction` handles the win at once.
  void InitializePostLevelWin(int movesRemaining, int levelId,
                              std::function<void()> explodeBoardPieces,
                              std::function<void()> skipAction);
  void SetConfig(const PostLevelWinV2Config& config) { Config = config; }
  /// Clears the amounts and the flags; the rest stays readable.
  void Reset();

  int CurrencyTotalAmount() const { return CurrencyRewardAmount + CurrencyBonusAmount; }
  bool CanDisplayNextLevelButton() const;
  bool CanDisplayPostLevelWin2xAds() const;
  bool IsInterstitialAdReady() const;
  bool IsPiggyActive() const;

  /// Pays the level's bundle and the bonus again, once a win.
  void RewardedAdsV2();
  void PostLevelWinAnalytics(WinModule mod, WinAction act) const;

  std::function<void()> ExplodeBoardPiecesAction, SkipBoardAction;
  int CurrencyRewardAmount = 0;
  int CurrencyBonusAmount = 0;             ///< for the moves that were left
  int CurrencyAdRewardAmount = 0;          ///< 0 until the advertisement has paid
  int AlternativeCurrencyTotalAmount = 0;  ///< the cake decorator's
  bool AlternativeCurrencyAdded = false;   ///< whether that is credited
  bool Is2xAdReady = false;
  int PiggyTransitionToFullLevel = 0;  ///< the level whose win filled the piggy bank
  std::optional<PiggyInfo> PiggyBankInfo;
  std::optional<InfiniteStreakLeagueInfo> InfiniteStreakInfo;
  std::optional<PostLevelWinV2Config> Config;
  int LevelId = 0;
  // Whether the player's balances contain the win, and the advertisement's reward.
  bool LevelSuccessDataSyncComplete = false, AdsV2DataSyncComplete = false;

 private:
  void UpdateRewardsForLevel(int movesRemaining, int levelId);
  void UpdateEventFigures(int movesRemaining, int levelId);
  void RequestAd(AdPlacement placement);
  void OnAdUpdated(const AdsManagerUpdateEvent& event);
  void OnLevelSuccessDataSyncComplete(const LevelSuccessDataSyncCompleteEvent& event);
  void OnResetPlayer(const ResetPlayerEvent& event);
  void OnAuthEvent(const AuthEvent& event);

  bool _isInterstitialAdReady = false, _isAdRewardPaid = false;
};
