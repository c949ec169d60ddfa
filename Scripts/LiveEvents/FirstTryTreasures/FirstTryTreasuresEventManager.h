#pragma once

#include "Scripts/Analytics/LiveEvents/FirstTryTreasuresAnalytics.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventConfig.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct ExitBoardSceneEvent;
struct LevelEvent;
struct PlayerEventData;
struct StartupCompleteEvent;

/// The First-Try Treasures: each win earns a medal, a level that is lost or left takes them all,
/// and enough of them open the next chest. The popup opens the chests and shows the loss.
class FirstTryTreasuresEventManager : public BaseEventManager<FirstTryTreasuresEventConfig> {
 public:
  static constexpr int MedalsEarned = 1;
  static constexpr const char* MedalIconName = "FTT_Progress_Bar_Medal";
  static constexpr const char* FIRST_TRY_TREASURES_MEDALS = "FIRST_TRY_TREASURES_MEDALS";

  FirstTryTreasuresEventManager();

  /// Null before the player has joined.
  PlayerEventData* CurrentEventData() const;

  // The chests, numbered from 0. After the listed ones the last one repeats. Where `event` is none,
  // the current one is meant.
  int TierConfigIndexForTierIndex(int tierIndex) const;
  /// Blank if the event lists no chests.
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
  /// Makes the popup show the loss when the player is back on the map.
  void OnResetMedals() { _schedulePopupWithCommand = true; }

  /// Pays the current chest and returns its items as they are shown; empty if the catalogue lacks
  /// it. Call `AdvanceToNextTier` at once, which saves both.
  RewardMap ApplyRewardsForCurrentTier();
  void AdvanceToNextTier();
  void ResetProgress();

  /// Since the last level began, for the notice to count up.
  int CollectedMedalsInCurrentPlay() const { return _collectedMedalsInCurrentPlay; }
  void ResetTally() { _collectedMedalsInCurrentPlay = 0; }
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;

  /// False while a full chest waits to be opened.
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

  /// Whether there are chests left, and this is no ladder.
  bool IsCounting() const;
  /// The given event, or else the current one.
  std::shared_ptr<const FirstTryTreasuresEventConfig> OrCurrent(const EventConfig& event) const;
  void OnLevelEvent(const LevelEvent& event);
  void OnLevelStart(const std::string& attemptId);
  void OnLeaveLevel(const ExitBoardSceneEvent& event);
  void OnStartupComplete(const StartupCompleteEvent& event);
  Record Describe(Record::EventType type) const;

  int _collectedMedalsInCurrentPlay = 0;
  bool _schedulePopupWithCommand = false;  // when the player leaves the level
};
