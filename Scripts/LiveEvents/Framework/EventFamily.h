#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

class AbstractCommand;
class ContentCheck;
class InfoEventHandler;
class SceneObject;
struct ApplicationRestartEvent;
struct BaseEventCardData;
struct EventFamilyTraits;
struct FTUETriggerEvent;
struct IdentityChangeMapRefreshEvent;
struct LevelSuccessEvent;
struct QuestCompletedEvent;

/// What all families of timed events share: which configuration concerns the player now, when it
/// begins and ends for them, and which won levels count. Families derive from `BaseEventManager`;
/// `PlayerEventManager` owns them.
class EventFamily : public Counted {
 public:
  explicit EventFamily(const EventFamilyTraits& traits);

  const EventFamilyTraits& Traits() const { return *_traits; }
  std::string ConfigKey() const;
  virtual NoticePlacement GetNoticePlacement() const;
  /// The family's remote placement, or `Undefined`.
  NoticePlacement GetOverridingNoticePlacement() const;

  /// Reads the family's configurations. `overrides` change single ones by their "id".
  virtual void SetEventConfigs(const ValueMap& eventConfigs,
                               const std::vector<ValueMap>& overrides);
  /// Whether no configuration needs the player's data of this event.
  virtual bool IsEventExpired(const std::string& eventId) const;

  /// The event that the family shows now: in preview, running, or ended with results to see. None
  /// if no event concerns the player.
  const EventConfig& BaseCurrentEvent() const { return _currentEvent; }
  /// The running event if it concerns the player, or else the next one to begin.
  const EventConfig& BaseNextEvent() const { return _nextEvent; }
  /// The next configuration by start; after the last, the first.
  EventConfig GetEventAfterCurrent() const;
  virtual bool IsPreviewActive() const;
  virtual bool IsEventActive() const;
  virtual bool HasPlayerCompletedEvent() const;
  /// Whether the player has joined the event or can join it.
  virtual bool IsPlayerEligible(const EventConfig& event) const;
  virtual bool IsPlayerPreviewEligible(const EventConfig& event) const;
  bool IsUnlocked(const EventConfig& event) const;
  virtual int GetCurrentEventLevel() const;

  /// The reward that the player has earned now, or empty.
  virtual std::string GetRewardBundleId() const { return ""; }
  virtual std::string GetEventCardIcon() const { return "UNDER_CONSTRUCTION_TOKEN"; }
  /// The card in the events hub; none if there is nothing to show.
  virtual std::shared_ptr<BaseEventCardData> GetCardInfo() const { return nullptr; }
  /// What giving up the running level would cost.
  virtual RewardMap GetItemsLost() const { return _atStake; }
  /// Adds the event's panel before a level that counts for it.
  virtual void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const {}

  /// Whether notices and cards show the event: from its preview until the player has completed it.
  virtual bool IsShown() const;
  /// The flags that the family sets in the game's mode.
  virtual MetaGameMode ActiveMode() const;
  /// The player's progress, as a letter and digits: "H12". Empty if there is none.
  virtual std::string AnalyticsContext() const { return ""; }

  /// Chooses the current event again. If none fits, the old one stays: only `ResetCurrentEvent`
  /// drops it.
  void UpdateCurrentEvent();
  virtual void ResetCurrentEvent();

  // Tutorials of the current event.
  bool IsFtueComplete(const std::string& ftueName) const;
  void SetFtueComplete(const std::string& ftueName);
  // Tutorials that a player sees once in a family and variant, not in each event.
  bool IsOneShotFtueComplete(const std::string& ftueName) const;
  void SetOneShotFtueComplete(const std::string& ftueName);

  /// Checks a configuration as its family reads it. False if no family has this key.
  static bool Check(ContentCheck& check, const std::string& configKey, const Value& config);

  // For tests and tools.
  void SetNextEvent(EventConfig event) { _nextEvent = std::move(event); }
  void PutAtStake(RewardMap items) { _atStake = std::move(items); }

 protected:
  using Configs = std::vector<EventConfig>;

  virtual bool IsEventComplete(const EventConfig& event) const { return false; }
  /// Counts a won level for the current event.
  virtual void OnEventLevelComplete(int levelId, int movesRemaining) {}
  /// Complains if the configuration promises what the family cannot do.
  virtual void CheckConfig(ContentCheck& check, const BaseEventConfig& event,
                           const Value& written) const {}
  /// Raises the updates of the family. `left` is the configuration just dropped, or none.
  virtual void RaiseEventUpdate(const EventConfig& left = nullptr) const;
  /// Called when the event begins for the player, and again with each start and new list.
  virtual void OnEventActive();
  virtual void OnEventComplete();
  virtual void OnEventExpired();
  virtual void OnQuestComplete(const QuestCompletedEvent& event);

  /// Replaces the configurations by `configs`, sorted by start, and chooses the current event
  /// again.
  void InstallConfigs(Configs configs);
  /// None if the latest list lacks the event.
  EventConfig FindConfig(const std::string& eventId) const;
  void InitializeEvent(const EventConfig& event);
  /// Does not begin the event.
  void MakeCurrent(const EventConfig& event);
  /// Makes a queued command expire when the current event is over.
  void Announce(const Ref<AbstractCommand>& command) { _announcements.push_back(command); }
  bool IsFeatureDisabled() const;
  static bool IsOffline();
  /// Logs "[HotStreakEventManager] Method message".
  void LogError(const char* methodName, const std::string& message) const;

 private:
  Configs ReadConfigs(const Value& list, const std::vector<ValueMap>& overrides) const;
  void ApplyOverride(const ValueMap& change,
                     const std::vector<std::shared_ptr<BaseEventConfig>>& to) const;
  /// False if later configurations need not be considered.
  bool Consider(const EventConfig& event);
  void Show(const EventConfig& event);
  void Preview(const EventConfig& event);

  bool HasCurrentEventData() const;
  std::string OneShotName(const std::string& ftueName) const;

  void ResetEventTimer() { _eventTimerRoutine.Stop(); }
  void StartEventTimer(Task<> (EventFamily::*timer)(EventConfig), const EventConfig& event);
  Task<> EventStartTimer(EventConfig event);
  Task<> PreviewEndTimer(EventConfig event);
  Task<> EventExpiredTimer(EventConfig event);

  void OnLevelSuccessEvent(const LevelSuccessEvent& event);
  void OnZoneLoadComplete(const FTUETriggerEvent& event);
  void OnAppRestart(const ApplicationRestartEvent&) { ResetCurrentEvent(); }
  void OnPlayerIdentityChanged(const IdentityChangeMapRefreshEvent& event);

  std::shared_ptr<const EventFamilyTraits> _traits;
  std::optional<Configs> _eventConfigs;  // none before the first list
  EventConfig _currentEvent, _nextEvent;
  bool _isEventActive = false;  // `OnEventActive` has run, or is not needed
  Task<> _eventTimerRoutine;
  std::vector<Ref<AbstractCommand>> _announcements;
  RewardMap _atStake;
};
