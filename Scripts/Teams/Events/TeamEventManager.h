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

/// The orders that a team fills together: counts what the player does for the one that he holds,
/// and turns it in. Its one configuration is the team service's record. Without the network it goes
/// on with the copy that lies on the device.
class TeamEventManager : public BaseEventManager<TeamEventConfig> {
 public:
  static constexpr const char* TEAM_UNLOCK_FTUE = "FTUE_Team_Unlock";
  static constexpr const char* OBJECTIVE_LEVEL_WIN = "LEVEL_WIN";
  static constexpr const char* OBJECTIVE_LIVES_SENT = "LIVES_SENT";
  static constexpr const char* OBJECTIVE_QUESTS_COMPLETED = "QUESTS_COMPLETED";
  static constexpr const char* OBJECTIVE_HARD_CURRENCY = "HARD_CURRENCY";

  /// What is still to be done for the player's order.
  struct TaskObjective {
    std::string Name;
    int CurrentCount = 0, TotalRequired = 0;
  };

  TeamEventManager();

  // The record.

  /// The team service's new one, or none without a team or an event.
  void ApplyTeamEventConfig(std::shared_ptr<TeamEventConfig> config);
  /// What the back end sends to all families does not concern this one.
  void SetEventConfigs(const ValueMap&, const std::vector<ValueMap>&) override;
  bool IsEventExpired(const std::string& eventId) const override;
  bool IsPlayerEligible(const EventConfig& event) const override;
  bool IsEventThemeLoaded() const;
  /// The level after which the player can fill orders; 0 once they have won it, or if the back end
  /// has not named it. A team that was founded between two events knows that of the next.
  int LevelBeforeOrders() const;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;
  /// While orders are left.
  bool IsShown() const override;
  std::string AnalyticsContext() const override;

  // The player's order.

  /// The one for which things count now; none outside the event.
  const TeamEventTask* GetTeamEventTask() const;
  bool IsTaskComplete(const TeamEventTask* order) const;
  std::vector<TaskObjective> GetIncompleteTaskObjectives() const;
  /// Adds to its progress, up to what it needs.
  void UpdateTaskProgress(const std::map<std::string, int>& delta);
  /// Queues the popup that turns it in, if it is complete.
  bool TryTaskCompleteSequence();
  /// Turns it in. The team service tells of the new record.
  void CompleteTask(std::function<void(TeamAnswer)> callback);
  /// Lets a timed order run out in time.
  void StartTaskTimer();
  void ResetTaskTimer() { _taskTimer.Stop(); }
  void ResetTaskProgress();
  RewardMap GetItemsLost() const override;

  // Offers on the map, and what its notice has still to show.

  bool CanSuggestOrder() const;
  /// Hands it out once.
  int GetUndisplayedProgress(const std::string& objective);
  std::vector<std::string> GetLevelObjectives() const;

  // The end. The inbox has paid the items.

  void PlayRewardSequence(RewardMap rewardMap, const std::vector<std::string>& eventIds,
                          bool isRankedWinner, int previousTier, int newTier);
  void MarkRewardsClaimed(const std::vector<std::string>& eventIds);
  /// Of the last ranked reward, until it has been shown.
  const RewardMap& LastReward() const { return _rewardMap; }
  void ResetRewardMap() { _rewardMap.clear(); }
  /// For the tier menu, once; both -1 when the tier is not news.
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
  /// Its saved progress is still below what it needs.
  bool Needs(const TeamEventTask* order, const std::string& objective) const;
  void AddLevelObjective(const std::string& objective);
  void SaveTaskProgress(const TeamEventTask& order, const std::map<std::string, int>& delta);
  void TriggerTaskCompleteSequence();
  void OnStartupComplete(const StartupCompleteEvent&);
  /// The game was closed before a filled order was turned in, and its time may run out.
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
  RewardMap _rewardMap;
  int _cachedPreviousTier = -1, _cachedNewTier = -1;
};
