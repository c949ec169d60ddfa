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

/// The life of timed events, which all families share: which configuration concerns the player now,
/// when it begins and ends for him, and which won levels count. A family derives from
/// `BaseEventManager` and says what is its own. The hub owns them all.
class EventFamily : public Counted {
 public:
  explicit EventFamily(const EventFamilyTraits& traits);

  /// The facts by which other rooms know it.
  const EventFamilyTraits& Traits() const { return *_traits; }
  std::string ConfigKey() const;
  virtual NoticePlacement GetNoticePlacement() const;
  /// What remote settings put in its place; `Undefined` when they do not.
  NoticePlacement GetOverridingNoticePlacement() const;

  /// Takes the family's share of what the back end sends. `overrides` change single configurations
  /// by their "id".
  virtual void SetEventConfigs(const ValueMap& eventConfigs,
                               const std::vector<ValueMap>& overrides);
  /// No configuration needs the player's data of this event any more.
  virtual bool IsEventExpired(const std::string& eventId) const;

  /// The one that the family shows now: as a preview, running, or ended with results to see. None
  /// when no event of the family concerns the player.
  const EventConfig& BaseCurrentEvent() const { return _currentEvent; }
  /// The first that has not begun, or else the running one.
  const EventConfig& BaseNextEvent() const { return _nextEvent; }
  /// In the order of their starts; the first one after the last.
  EventConfig GetEventAfterCurrent() const;
  virtual bool IsPreviewActive() const;
  virtual bool IsEventActive() const;
  virtual bool HasPlayerCompletedEvent() const;
  /// Has joined it already, or may.
  virtual bool IsPlayerEligible(const EventConfig& event) const;
  virtual bool IsPlayerPreviewEligible(const EventConfig& event) const;
  bool IsUnlocked(const EventConfig& event) const;
  virtual int GetCurrentEventLevel() const;

  /// The reward that the player has earned now; empty without one.
  virtual std::string GetRewardBundleId() const { return ""; }
  virtual std::string GetEventCardIcon() const { return "UNDER_CONSTRUCTION_TOKEN"; }
  /// The events hub's card; none when there is nothing to show.
  virtual std::shared_ptr<BaseEventCardData> GetCardInfo() const { return nullptr; }
  /// What giving up the running level would cost.
  virtual RewardMap GetItemsLost() const { return _atStake; }
  /// Adds its panel to the popup before a level that counts for it.
  virtual void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const {}

  /// Whether notices and cards tell of it: from the preview on, until the player has done it.
  virtual bool IsShown() const;
  /// The flags that it sets in the game's mode now.
  virtual MetaGameMode ActiveMode() const;
  /// How far the player is in its event, as a letter and digits: "H12". Empty for nothing to tell.
  virtual std::string AnalyticsContext() const { return ""; }

  /// Chooses the current event anew. Only `ResetCurrentEvent` drops one for which there is no
  /// other.
  void UpdateCurrentEvent();
  virtual void ResetCurrentEvent();

  // Tutorials of the current event.
  bool IsFtueComplete(const std::string& ftueName) const;
  void SetFtueComplete(const std::string& ftueName);
  // Those that a player sees once in a family and variant, whatever the event.
  bool IsOneShotFtueComplete(const std::string& ftueName) const;
  void SetOneShotFtueComplete(const std::string& ftueName);

  /// Reads a configuration as the family of this key would; false when there is none.
  static bool Check(ContentCheck& check, const std::string& configKey, const Value& config);

  // For tests and tools.
  void SetNextEvent(EventConfig event) { _nextEvent = std::move(event); }
  void PutAtStake(RewardMap items) { _atStake = std::move(items); }

 protected:
  using Configs = std::vector<EventConfig>;

  virtual bool IsEventComplete(const EventConfig& event) const { return false; }
  /// Counts a won level into the current event.
  virtual void OnEventLevelComplete(int levelId, int movesRemaining) {}
  /// Complains of what a configuration promises and the family cannot keep.
  virtual void CheckConfig(ContentCheck& check, const BaseEventConfig& event,
                           const Value& written) const {}
  /// Tells that the family's state has changed. `left` is the configuration just left, or none.
  virtual void RaiseEventUpdate(const EventConfig& left = nullptr) const;
  /// Begins for the player, also anew after each intake and start.
  virtual void OnEventActive();
  virtual void OnEventComplete();
  virtual void OnEventExpired();
  virtual void OnQuestComplete(const QuestCompletedEvent& event);

  /// In the order of their starts, in the place of those before. The current event is then chosen
  /// anew.
  void InstallConfigs(Configs configs);
  /// Among those of the last intake; none for an unknown id.
  EventConfig FindConfig(const std::string& eventId) const;
  void InitializeEvent(const EventConfig& event);
  /// Without beginning it.
  void MakeCurrent(const EventConfig& event);
  /// What the queue has for the player is void when the current event is over.
  void Announce(const Ref<AbstractCommand>& command) { _announcements.push_back(command); }
  bool IsFeatureDisabled() const;
  static bool IsOffline();
  /// "[HotStreakEventManager] Method message".
  void LogError(const char* methodName, const std::string& message) const;

 private:
  Configs ReadConfigs(const Value& list, const std::vector<ValueMap>& overrides) const;
  void ApplyOverride(const ValueMap& change,
                     const std::vector<std::shared_ptr<BaseEventConfig>>& to) const;
  /// False when the walk over the configurations ends with this one.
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
  std::optional<Configs> _eventConfigs;  // none before the first intake
  EventConfig _currentEvent, _nextEvent;
  bool _isEventActive = false;  // its beginning is done, or it needs none
  Task<> _eventTimerRoutine;
  std::vector<Ref<AbstractCommand>> _announcements;
  RewardMap _atStake;
};
