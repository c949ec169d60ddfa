#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/SeasonPass/SeasonPassCache.h"
#include "Scripts/SeasonPass/SeasonPassEvents.h"

class SceneObject;
enum class LiveOpsEventSequenceType : int;
struct AuthEvent;
struct EventConfigsLoadedEvent;
struct InAppPurchaseCompleteEvent;
struct LevelEvent;
struct PressPlayEvent;
struct RecordTakenOverEvent;
struct SceneEvent;
struct StoreItem;

/// The season pass: won levels earn badges, which unlock the season's levels, each with a free and
/// a premium prize. Until all prizes of an ended season are claimed, it is the "previous" one and
/// is shown before the next. The player's record keeps its data for four weeks, the device's copy
/// for longer.
class SeasonPassEventManager : public BaseEventManager<SeasonPassEventConfig> {
 public:
  using Config = std::shared_ptr<const SeasonPassEventConfig>;
  using DoubleBadgeEvent = SeasonPassEventConfig::DoubleBadgeEvent;
  using LevelData = SeasonPassEventConfig::LevelData;

  /// What giving up a first attempt costs.
  static constexpr const char* EXTRA_BADGE_ITEMS_ON_FIRST_ATTEMPT =
      "EXTRA_BADGE_ITEMS_ON_FIRST_ATTEMPT";

  SeasonPassEventManager();
  bool IsEventExpired(const std::string& eventId) const override;

  // The season, and the player's data of it. Never keep the data: each sync replaces it.

  Config CurrentOrPreviousEvent() const;
  /// The ended season whose prizes wait, or none.
  Config PreviousEvent() const;
  const PlayerEventData* CurrentOrPreviousEventData() const;
  const PlayerEventData* CurrentEventData() const;
  /// Null if the player has not joined the season, or if it is long over.
  const PlayerEventData* DataOf(const std::string& seasonId) const;
  bool HasPreviousEvent() const { return PreviousEvent() != nullptr; }
  bool HasPremiumPass() const;
  SeasonPassSession& Session() const { return _cache.Session(); }
  /// Ends the previous season for good, with its replay. Prizes left behind count as claimed.
  void DeleteCachedSeason();

  // Badges and levels (SeasonProgress.cpp)

  /// The badges for the level being played; -1 without a season.
  int GetCurrentLevelEarnedBadges() const;
  /// The badges for the next level, or for the mega prize.
  int GetRequiredBadgesToRankUp() const;
  /// Returns the last win's badges, only once.
  int GetUndisplayedProgress() { return std::exchange(_undisplayedBadges, 0); }
  RewardMap GetItemsLost() const override;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  std::string AnalyticsContext() const override;

  // Prizes (SeasonPrizes.cpp). These change the season that is shown, `CurrentOrPreviousEvent`.

  bool IsPrizeClaimed(int level, bool paid) const;
  static bool IsPrizeClaimed(const std::optional<std::map<int, bool>>& claimed, int level);
  void SetPrizeAsClaimed(int level, bool paid);
  void SetMegaPrizeAsClaimed();
  void ConsumeBadgesForMegaPrize();
  void ModifyCachedData(const std::function<void(PlayerEventData&)>& change);
  /// Saves and sends a claim with its reward. Call it once, at the end of each claim.
  void SaveClaim() const;
  /// Of the levels that the player has reached in this season.
  int GetUnclaimedPrizeCount(const Config& season, bool paid) const;
  bool HasUnclaimedPrizes(bool checkCachedConfig) const;

  /// The outfit to be earned next; none if all are claimed.
  std::optional<LevelData> GetNextChasePrizeLevel() const;
  /// -1 if all are claimed.
  int GetChasePrizeLevel() const;
  bool IsChasePrizeAlreadyOwned() const;
  /// The first item that a prize pays; empty, and logged, if its bundle is missing.
  static std::string GetLevelBundleKey(const LevelData& level);
  /// The item of the outfit that was claimed last.
  std::string LastPurchasedChasePrize;

  // The premium pass (PremiumPass.cpp)

  const StoreItem* GetStoreItem() const;
  /// How many lives a player with the season's pass can have: never fewer than without it.
  static int LivesWithPass(const SeasonPassEventConfig& season);
  /// Called when the pass has been sold or given.
  void OnPurchaseSuccess(bool outOfMoves);
  /// Whether the pass was bought in the out-of-moves offer, which adds moves.
  bool MidLevelPremiumBakingPassPurchase = false;

  // Times of extra badges, reminders, scenes and tutorials (SeasonTimes.cpp)

  std::optional<DoubleBadgeEvent> CurrentDoubleBadgeEvent() const;
  /// The first that is not over.
  std::optional<DoubleBadgeEvent> NextDoubleBadgeEvent() const;
  void RefreshDoubleBadgeEvent();
  /// The reminder of the premium pass that the player should see now: 1 for that of a level, 2 for
  /// the last chance, 0 for none.
  int DueReminder() const;
  /// Notes that the player has seen this reminder. Until then, each start asks for it again.
  void CountReminder(int reminder);
  /// Replaces the season's own times, even if empty.
  std::optional<std::vector<DoubleBadgeEvent>> DoubleleBadgeEventOverrides;
  /// Plays the scene once in a season.
  void TryPlaySequence(LiveOpsEventSequenceType type);
  /// Plays the tutorial once in a season. `ftue` is its content id.
  void TryTriggerFtue(const std::string& ftue);

  // The theme (SeasonThemes.cpp)

  /// The theme of the season that is shown; empty without one.
  std::string Theme() const;
  /// The current theme by the remote dates.
  static std::string GetThemeByCurrentDate();
  /// Downloads a theme ahead of its use.
  static void DownloadSeasonPassBundle(const std::string& theme);
  /// Loads the theme's pictures, unless they are there.
  void LoadTheme() const;
  /// Called when the map is shown again.
  void Refresh();

  // Objects that the popup has loaded ahead. They end with the scene.

  void AddPreloadedObjects(const std::map<std::string, Ref<SceneObject>>& objects);
  bool PreLoadedKeysContains(const std::string& key) const { return PreloadedKeys.contains(key); }
  void RemoveAllPreloadedKeys();
  std::map<std::string, Ref<SceneObject>> PreloadedKeys;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  PlayerEventData* MutableCurrentEventData() const;
  bool IsCurrent(const std::string& seasonId) const;
  static bool HasWon(const PlayerEventData& data) {
    return data.badges > 0 || data.currentLevelIndex > 0;
  }
  /// Also finds the season stored on the device, if it is no longer listed.
  Config FindSeason(const std::string& seasonId) const;
  void OnRecordTakenOver(const RecordTakenOverEvent&);
  void OnEventConfigsLoaded(const EventConfigsLoadedEvent&);
  void OnSceneChanged(const SceneEvent&) { RemoveAllPreloadedKeys(); }
  void OnPressPlay(const PressPlayEvent&);

  int BadgesFor(int levelId, bool isFirstAttempt) const;
  void OnLevelEvent(const LevelEvent& event);
  void LevelComplete(int levelId);
  void CheckPlayerEarnedNextLevel();
  /// Returns the tier that the new level completes, or -1.
  int ReachNextLevel(PlayerEventData& data);
  void CacheCurrentSeason();

  void GrantPremiumLives() const;
  static void EndPremiumLives();
  /// Grants a pass that was paid for while no season could take it.
  void GrantWaitingPass();
  Task<> GrantWaitingPassLater();
  void OnInAppPurchaseComplete(const InAppPurchaseCompleteEvent&);
  void OnAuthEvent(const AuthEvent& event);

  /// Does nothing if the farewell waits or plays.
  void QueueFarewell() const;
  /// Drops a farewell that still waits, once no ended season has anything left for the player.
  void DropNeedlessFarewell() const;

  std::optional<DoubleBadgeEvent> FindDoubleBadgeEvent(
      const std::function<bool(const DoubleBadgeEvent&)>& matches) const;
  Task<> FollowDoubleBadgeEvent(DoubleBadgeEvent event);
  void OnDoubleBadgeStart(const DoubleBadgeEvent& event) const;
  void OnDoubleBadgeEnd(const DoubleBadgeEvent& event);

  mutable SeasonPassCache _cache;
  int _undisplayedBadges = 0;
  int _currentLevelAttempts = 0;  // 0 if the game was restarted since the first attempt
  std::string _currentLevelDifficulty;
  std::optional<int> _earnedBadges;  // of the level just won, until the next one begins
  Task<> _doubleBadgeRoutine;
};

/// None before `PlayerEventManager` exists.
Ref<SeasonPassEventManager> SeasonPass();

namespace SeasonPassExtensions {

bool IsCurrentLevelFinalLevel(const SeasonPassEventManager& manager);
/// The tier of the level after the one that the player has reached.
int GetNextTier(const SeasonPassEventConfig& config);

}  // namespace SeasonPassExtensions
