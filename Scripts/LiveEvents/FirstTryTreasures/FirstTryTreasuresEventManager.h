#pragma once

#include "Scripts/Analytics/LiveEvents/FirstTryTreasuresAnalytics.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventConfig.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct ExitBoardSceneEvent;
struct LevelEvent;
struct PlayerEventData;
struct StartupCompleteEvent;

/// Treasures for levels won at the first try: each win earns a medal, a level that is lost or left
/// takes them all, and enough of them open a chest, one after another. The popup opens them, and
/// shows the loss.
class FirstTryTreasuresEventManager : public BaseEventManager<FirstTryTreasuresEventConfig> {
 public:
  static constexpr int MedalsEarned = 1;
  static constexpr const char* MedalIconName = "FTT_Progress_Bar_Medal";
  static constexpr const char* FIRST_TRY_TREASURES_MEDALS = "FIRST_TRY_TREASURES_MEDALS";

  FirstTryTreasuresEventManager();

  /// None before the player has joined.
  PlayerEventData* CurrentEventData() const;

  // The chests, which are numbered from 0. After those that are listed the last one repeats. What
  // takes an event means the current one without it.
  int TierConfigIndexForTierIndex(int tierIndex) const;
  /// A blank one for an event that lists none.
  FirstTryTreasuresTier TierConfig(int tierIndex) const;
  FirstTryTreasuresTier CurrentTierConfig() const;
  bool CanAdvanceToNextTier(const EventConfig& event = nullptr) const;
  int MaxTierNumber(const EventConfig& event = nullptr) const;
  bool LastTierExceeded(const EventConfig& event = nullptr) const;
  int GetCurrentIteration() const;

  // The popup.
  void ShowPopupImmediate();
  void ShowPopupWithCommand();
  void RequestNextTier() { ShowPopupWithCommand(); }
  /// The popup will show the loss when the player is back on the map.
  void OnResetMedals() { _schedulePopupWithCommand = true; }

  /// What the chest holds, in the order in which it is shown; empty when the catalogue lacks it.
  /// `AdvanceToNextTier` follows at once, and saves both.
  RewardMap ApplyRewardsForCurrentTier();
  void AdvanceToNextTier();
  void ResetProgress();

  /// Since the last level began, for the notice to count up.
  int CollectedMedalsInCurrentPlay() const { return _collectedMedalsInCurrentPlay; }
  void ResetTally() { _collectedMedalsInCurrentPlay = 0; }
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;

  /// Not while a full chest waits to be opened.
  bool IsEventExpired(const std::string& eventId) const override;
  RewardMap GetItemsLost() const override;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void OnEventExpired() override;
  void RaiseEventUpdate(const EventConfig& left = nullptr) const override;

 private:
  using Record = FirstTimeWinStreakAnalyticsEvent;

  /// Chests are left, and this is no ladder.
  bool IsCounting() const;
  /// The given one, or else the current one.
  std::shared_ptr<const FirstTryTreasuresEventConfig> OrCurrent(const EventConfig& event) const;
  void OnLevelEvent(const LevelEvent& event);
  void OnLevelStart(const std::string& attemptId);
  void OnLeaveLevel(const ExitBoardSceneEvent& event);
  void OnStartupComplete(const StartupCompleteEvent& event);
  Record Describe(Record::EventType type) const;

  int _collectedMedalsInCurrentPlay = 0;
  bool _schedulePopupWithCommand = false;  // when the player leaves the level
};
