#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

struct CollectEvent;
struct LevelEvent;
struct LivesSentEvent;
struct PlayerCurrencyUpdatedEvent;
struct PlayerEventData;
struct StartupCompleteEvent;

/// The orders that a team fills together: counts what the player does for the one that they hold,
/// and turns it in. The only configuration is the team service's record or, offline, its copy on
/// the device.
class TeamEventManager : public BaseEventManager<TeamEventConfig> {
 public:
  static constexpr const char* TEAM_UNLOCK_FTUE = "FTUE_Team_Unlock";
  static constexpr const char* OBJECTIVE_LEVEL_WIN = "LEVEL_WIN";
  static constexpr const char* OBJECTIVE_LIVES_SENT = "LIVES_SENT";
  static constexpr const char* OBJECTIVE_QUESTS_COMPLETED = "QUESTS_COMPLETED";
  static constexpr const char* OBJECTIVE_HARD_CURRENCY = "HARD_CURRENCY";

  /// An unfinished objective of the player's order.
  struct TaskObjective {
    std::string Name;
    int CurrentCount = 0, TotalRequired = 0;
  };

  TeamEventManager();

  // The record.

  /// `config` is null without a team or an event.
  void ApplyTeamEventConfig(std::shared_ptr<TeamEventConfig> config);
  /// Ignores what the back end sends to all families, and loads the copy.
  void SetEventConfigs(const ValueMap&, const std::vector<ValueMap>&) override;
  bool IsEventExpired(const std::string& eventId) const override;
  bool IsPlayerEligible(const EventConfig& event) const override;
  bool IsEventThemeLoaded() const;
  /// The level after which the player can fill orders; 0 once they have won it, or if the back end
  /// has not named it. A team founded between two events has the next event's level.
  int LevelBeforeOrders() const;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;
  /// True while the player has an order, or can still take one.
  bool IsShown() const override;
  std::string AnalyticsContext() const override;

  // The player's order.

  /// The order that counts now; null outside the event.
  const TeamEventTask* GetTeamEventTask() const;
  bool IsTaskComplete(const TeamEventTask* order) const;
  std::vector<TaskObjective> GetIncompleteTaskObjectives() const;
  /// Adds to the order's progress, up to what it needs.
  void UpdateTaskProgress(const std::map<std::string, int>& delta);
  /// Queues the popup that turns the order in, if it is complete.
  bool TryTaskCompleteSequence();
  /// Turns the order in. The team service then reports the new record.
  void CompleteTask(std::function<void(TeamAnswer)> callback);
  /// Ends a timed order when its time is over.
  void StartTaskTimer();
  void ResetTaskTimer() { _taskTimer.Stop(); }
  void ResetTaskProgress();
  RewardMap GetItemsLost() const override;

  // Suggestions on the map, and what the notice must still show.

  bool CanSuggestOrder() const;
  /// Returns the progress only once.
  int GetUndisplayedProgress(const std::string& objective);
  std::vector<std::string> GetLevelObjectives() const;

  // The end. The mail has already given the rewards.

  void PlayRewardSequence(RewardMap rewardMap, const std::vector<std::string>& eventIds,
                          bool isRankedWinner, int previousTier, int newTier);
  void MarkRewardsClaimed(const std::vector<std::string>& eventIds);
  /// The last ranked reward, until it is shown.
  const RewardMap& LastReward() const { return _rewardMap; }
  void ResetRewardMap() { _rewardMap.clear(); }
  /// The previous and the new tier for the tier menu, once; -1 if there is no news.
  std::pair<int, int> TakeCachedTiers();

 protected:
  void RaiseEventUpdate(const EventConfig& left = nullptr) const override;
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  using EventFamily::OnQuestComplete;

  // The copy on the device.
  void SaveConfigs() const;
  void LoadConfigs();
  void Install(std::shared_ptr<TeamEventConfig> config);

  // Counting (OrderProgress.cpp)
  void OnCurrencyUpdated(const PlayerCurrencyUpdatedEvent& event);
  void OnQuestCompleted(const QuestCompletedEvent& event);
  void OnLivesSent(const LivesSentEvent& event);
  void OnLevelEvent(const LevelEvent& event);
  void OnCollected(const CollectEvent& event);
  /// Whether the saved progress is below what the order needs.
  bool Needs(const TeamEventTask* order, const std::string& objective) const;
  void AddLevelObjective(const std::string& objective);
  void SaveTaskProgress(const TeamEventTask& order, const std::map<std::string, int>& delta);
  void TriggerTaskCompleteSequence();
  void OnStartupComplete(const StartupCompleteEvent&);
  /// For an order that was filled but not turned in when the game ended, and whose time may run
  /// out.
  Task<> TellOfFilledOrder();
  Task<> ExpireTask(std::int64_t expiration);
  void OnTaskExpired();

  void TriggerFtue(const std::string& ftue) const;
  void TryPlaySequence(LiveOpsEventSequenceType type);

  std::shared_ptr<TeamEventConfig> _installed;
  Task<> _taskTimer, _newsOfStart;
  std::map<std::string, int> _levelObjectives;  // gathered in the last level
  int _undisplayedLives = 0, _undisplayedCoins = 0;
  bool _pendingTaskTurnIn = false;
  bool _isTurnInUnclear = false;  // the reply was lost, and no newer record has come
  RewardMap _rewardMap;
  int _cachedPreviousTier = -1, _cachedNewTier = -1;
};
