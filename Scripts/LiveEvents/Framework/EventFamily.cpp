#include "Scripts/LiveEvents/Framework/EventFamily.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace {

const ContentNames families("family of events", [] {
  std::set<std::string> keys;
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) keys.insert(family->ConfigKey());
  return keys;
});

const ContentReferences boundsOfAll("event", {{"PreviewLevelId", "level"},
                                              {"UnlockLevelId", "level"},
                                              {"UnlockQuestId", "quest"}});

constexpr double EVENT_UPDATE_TIMER = 0.5;  // seconds

int HighestLevel() { return ThePlayer().HighestCompletedLevelId(); }

/// Whether the quest ends its region. Its changes show only when the next region has loaded.
bool EndsZone(const std::string& questId) {
  const auto& region = RegionDataManager::Instance().CurrentRegion();
  return region && region->Quests.contains(questId) && region->Quests.at(questId).EndofZone;
}

void Withdraw(std::vector<Ref<AbstractCommand>>& announcements) {
  for (const Ref<AbstractCommand>& queued : std::exchange(announcements, {})) {
    if (queued) queued->SetExpired(true);
  }
  CommandQueue::Instance().RemoveExpired();
}

}  // namespace

EventFamily::EventFamily(const EventFamilyTraits& traits)
    : _traits(std::make_shared<const EventFamilyTraits>(traits)) {
  Events::AddListener(this, &EventFamily::OnAppRestart);
  Events::AddListener(this, &EventFamily::OnPlayerIdentityChanged);
  Events::AddListener(this, &EventFamily::OnLevelSuccessEvent);
  Events::AddListener(this, &EventFamily::OnQuestComplete);
}

std::string EventFamily::ConfigKey() const { return _traits->configKey; }

NoticePlacement EventFamily::GetNoticePlacement() const { return _traits->placement; }

NoticePlacement EventFamily::GetOverridingNoticePlacement() const {
  return GlobalEventManager::Instance().OverridingNoticePlacement(ConfigKey());
}

void EventFamily::RaiseEventUpdate(const EventConfig& left) const {
  const EventFamilyUpdate update{.RelatedEventConfig = left ? left : _currentEvent, .Family = this};
  Events::Raise(update);
  if (_traits->raiseOwnUpdate) _traits->raiseOwnUpdate(update);
}

void EventFamily::LogError(const char* methodName, const std::string& message) const {
  DebugLog::LogError(
      Format("[{0}] {1} {2}", ReadableName(typeid(*this).name()), methodName, message));
}

bool EventFamily::IsFeatureDisabled() const {
  return GameManager::Exists() &&
         !(IsFeatureOn(FeatureGates::FeatureType::EVENTS) && IsFeatureOn(_traits->feature));
}

bool EventFamily::IsOffline() { return GameManager::IsGameOffline(); }

// Configurations.

bool EventFamily::Check(ContentCheck& check, const std::string& configKey, const Value& config) {
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (family->ConfigKey() != configKey) continue;
    check.About(config, [&] {
      auto event = family->Traits().newConfig();
      family->Traits().fillConfig(*event, config);
      family->CheckConfig(check, *event, config);
    });
    check.Read("event", config);
    return true;
  }
  return false;
}

void EventFamily::SetEventConfigs(const ValueMap& eventConfigs,
                                  const std::vector<ValueMap>& overrides) {
  const Value* list = eventConfigs.Find(ConfigKey());
  if (!list || IsFeatureDisabled()) return;
  InstallConfigs(ReadConfigs(*list, overrides));
}

void EventFamily::InstallConfigs(Configs configs) {
  _eventConfigs = std::move(configs);
  for (const EventConfig& event : *_eventConfigs) EventEnds::Forget(event->Id);
  EventConfig listed = _currentEvent ? FindConfig(_currentEvent->Id) : nullptr;
  if (!_currentEvent || (listed && !(listed->IsExpired() && _isEventActive)))
    return UpdateCurrentEvent();
  // The current event was ended early, or it ended while the player was away.
  const std::string id = _currentEvent->Id;
  EventEnds::EndEarly(id);
  EventEnds::NoteSeen();
  if (listed) MakeCurrent(listed);
  Withdraw(_announcements);
  if (_isEventActive) OnEventExpired();
  // A player in a ladder's scene is led out first.
  bool isLeft = !_currentEvent || _currentEvent->Id != id;
  if (isLeft || MetaGameModeUtils::IsLadderEventOnScene()) return;
  ResetCurrentEvent();
  UpdateCurrentEvent();
}

EventFamily::Configs EventFamily::ReadConfigs(const Value& list,
                                              const std::vector<ValueMap>& overrides) const {
  std::vector<std::shared_ptr<BaseEventConfig>> read;
  for (const Value& item : list.Items()) {
    read.push_back(_traits->newConfig());
    _traits->fillConfig(*read.back(), item);
  }
  for (const ValueMap& change : overrides) ApplyOverride(change, read);
  std::erase_if(read, [](const auto& event) { return !event->IsMinVersionMet(); });
  std::ranges::stable_sort(read, {}, [](const auto& event) { return event->StartTimeUtc; });
  return {read.begin(), read.end()};
}

void EventFamily::ApplyOverride(const ValueMap& change,
                                const std::vector<std::shared_ptr<BaseEventConfig>>& to) const {
  const Value* id = change.Find("id");
  if (!id) return DebugLog::LogError("Invalid event override without id");
  if (!id->IsText() || id->ToText().empty())
    return DebugLog::LogError("Invalid event override with empty or null id");
  auto changed = std::ranges::find(to, id->ToText(), [](const auto& event) { return event->Id; });
  if (changed != to.end()) _traits->fillConfig(**changed, change);
}

EventConfig EventFamily::FindConfig(const std::string& eventId) const {
  if (!_eventConfigs) return nullptr;
  auto found =
      std::ranges::find(*_eventConfigs, eventId, [](const auto& event) { return event->Id; });
  return found == _eventConfigs->end() ? nullptr : *found;
}

bool EventFamily::IsEventExpired(const std::string& eventId) const {
  bool isPlayed =
      _currentEvent && _currentEvent->Id == eventId && MetaGameModeUtils::IsLadderEventOnScene();
  EventConfig event = FindConfig(eventId);
  return !isPlayed && (!event || event->IsExpired());
}

// The current event.

void EventFamily::UpdateCurrentEvent() {
  if (!_eventConfigs || IsFeatureDisabled()) return;
  ResetEventTimer();
  // A copy, because listeners may install new configurations.
  const Configs events = *_eventConfigs;
  for (const EventConfig& event : events) {
    if (!Consider(event)) return;
  }
}

bool EventFamily::Consider(const EventConfig& event) {
  const PlayerEventData* reached = DataOfJoined(event);
  if (event->IsExpired()) {
    bool isOfUse = reached && reached->unneededSinceMs == 0 && !event->IsDataExpired();
    if (isOfUse && IsPlayerEligible(event)) Show(event);
    return true;
  }
  if (!event->IsStarted()) {
    // Several events may begin together, each for another stage of the game.
    auto theirs = std::ranges::find_if(*_eventConfigs, [&](const EventConfig& other) {
      return other->StartTimeUtc == event->StartTimeUtc && IsPlayerEligible(other);
    });
    _nextEvent = theirs == _eventConfigs->end() ? event : *theirs;
    StartEventTimer(&EventFamily::EventStartTimer, event);
    return false;
  }
  if (EventEnds::IsOpen(event->EndTimeUtc)) {
    // Nobody can join any more, and players who were told of the end are done.
    bool isTold = reached && (reached->unneededSinceMs != 0 || reached->rewardClaimed);
    if (!reached || isTold || !IsPlayerEligible(event)) return true;
    _nextEvent = event;
    Show(event);
    _isEventActive = true;
    StartEventTimer(&EventFamily::EventExpiredTimer, event);
    MetaGameModeUtils::RefreshMetaGameMode();
    return false;
  }
  bool isEligible = IsPlayerEligible(event), isComplete = IsEventComplete(event);
  if (!isEligible && !IsPlayerPreviewEligible(event)) return true;
  _nextEvent = event;
  if (isEligible) {
    MakeCurrent(event);
    _isEventActive = isComplete;
    InitializeEvent(event);
  } else {
    Preview(event);
  }
  return false;
}

void EventFamily::Show(const EventConfig& event) {
  MakeCurrent(event);
  RaiseEventUpdate();
}

void EventFamily::Preview(const EventConfig& event) {
  Show(event);
  StartEventTimer(&EventFamily::PreviewEndTimer, event);
}

void EventFamily::MakeCurrent(const EventConfig& event) {
  if (!event || !_currentEvent || event->Id != _currentEvent->Id) _isEventActive = false;
  _currentEvent = event;
}

void EventFamily::InitializeEvent(const EventConfig& event) {
  MakeCurrent(event);
  if (!_isEventActive && IsPlayerEligible(event)) OnEventActive();
  RaiseEventUpdate();
}

void EventFamily::ResetCurrentEvent() {
  EventConfig left = std::exchange(_currentEvent, nullptr);
  _nextEvent = nullptr;
  _isEventActive = false;
  ResetEventTimer();
  RaiseEventUpdate(left);
}

void EventFamily::OnEventActive() {
  _isEventActive = true;
  // The event may have seemed over while the device's clock was ahead.
  PlayerEventData::GetEventData(_currentEvent->Id, true).unneededSinceMs = 0;
  ResetEventTimer();
  if (_currentEvent->IsRunning()) StartEventTimer(&EventFamily::EventExpiredTimer, _currentEvent);
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
}

void EventFamily::OnEventComplete() {
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
}

void EventFamily::OnEventExpired() {
  Withdraw(_announcements);
  ResetCurrentEvent();
  UpdateCurrentEvent();
  RaiseEventUpdate();
}

EventConfig EventFamily::GetEventAfterCurrent() const {
  if (!_eventConfigs || _eventConfigs->empty()) return nullptr;
  auto current = std::ranges::find(*_eventConfigs, _currentEvent);
  bool isLast = current == _eventConfigs->end() || std::next(current) == _eventConfigs->end();
  return isLast ? _eventConfigs->front() : *std::next(current);
}

// What the player may see.

bool EventFamily::IsPreviewActive() const {
  return _currentEvent && _currentEvent->IsRunning() && IsPlayerPreviewEligible(_currentEvent);
}

bool EventFamily::IsEventActive() const {
  return _currentEvent && _currentEvent->IsRunning() && IsPlayerEligible(_currentEvent);
}

bool EventFamily::HasPlayerCompletedEvent() const {
  return _currentEvent && _currentEvent->IsRunning() && IsEventComplete(_currentEvent);
}

bool EventFamily::IsShown() const {
  return !HasPlayerCompletedEvent() && (IsPreviewActive() || IsEventActive());
}

MetaGameMode EventFamily::ActiveMode() const {
  return IsEventActive() ? _traits->mode : MetaGameMode{};
}

bool EventFamily::IsUnlocked(const EventConfig& event) const {
  return event && PlayerPersistenceManager::IsPlayerLoaded() &&
         (event->UnlockLevelId == 0 || HighestLevel() >= event->UnlockLevelId) &&
         (event->MaxUnlockLevelId == 0 || HighestLevel() < event->MaxUnlockLevelId) &&
         (event->UnlockQuestId.empty() || IsQuestCompleted(event->UnlockQuestId));
}

bool EventFamily::IsPlayerEligible(const EventConfig& event) const {
  return event && PlayerPersistenceManager::IsPlayerLoaded() &&
         (PlayerEventData::IsInitialized(event->Id) || IsUnlocked(event));
}

bool EventFamily::IsPlayerPreviewEligible(const EventConfig& event) const {
  if (!event || !PlayerPersistenceManager::IsPlayerLoaded() || event->PreviewLevelId < 1 ||
      HighestLevel() < event->PreviewLevelId)
    return false;
  return (event->UnlockLevelId > 0 && HighestLevel() < event->UnlockLevelId) ||
         (!event->UnlockQuestId.empty() && !IsQuestCompleted(event->UnlockQuestId));
}

bool EventFamily::HasCurrentEventData() const {
  return _currentEvent && PlayerEventData::IsInitialized(_currentEvent->Id);
}

int EventFamily::GetCurrentEventLevel() const {
  return HasCurrentEventData() ? PlayerEventData::GetEventData(_currentEvent->Id).maxEventLevel : 0;
}

// The timers of the current event.

void EventFamily::StartEventTimer(Task<> (EventFamily::*timer)(EventConfig),
                                  const EventConfig& event) {
  if (!PlayerEventManager::Exists()) return;
  _eventTimerRoutine =
      PlayerEventManager::Instance()->StartRoutine([=, this] { return (this->*timer)(event); });
}

Task<> EventFamily::EventStartTimer(EventConfig event) {
  while (!event->IsStarted()) co_await Seconds(EVENT_UPDATE_TIMER);
  if (IsPlayerPreviewEligible(event))
    Preview(event);
  else if (IsPlayerEligible(event))
    InitializeEvent(event);
  else
    UpdateCurrentEvent();  // another event that begins now may fit the player
}

/// The player has not joined, so only the notice goes, and the next event is chosen.
Task<> EventFamily::PreviewEndTimer(EventConfig event) {
  while (!event->IsExpired()) co_await Seconds(EVENT_UPDATE_TIMER);
  ResetCurrentEvent();
  UpdateCurrentEvent();
}

Task<> EventFamily::EventExpiredTimer(EventConfig event) {
  bool wasAway = EventEnds::IsOpen(event->EndTimeUtc);
  while (!event->IsExpired() || IsFeatureDisabled()) co_await Seconds(EVENT_UPDATE_TIMER);
  EventEnds::NoteSeen();
  Withdraw(_announcements);  // even if the family still shows its results
  OnEventExpired();
  // A league still shows its results, but its next event may have begun.
  if (!wasAway || _currentEvent != event || MetaGameModeUtils::IsLadderEventOnScene()) co_return;
  ResetCurrentEvent();
  UpdateCurrentEvent();
}

// What the player does.

void EventFamily::OnLevelSuccessEvent(const LevelSuccessEvent& event) {
  if (!_currentEvent || !_currentEvent->IsRunning()) return UpdateCurrentEvent();
  if (IsFeatureDisabled() || !IsPlayerEligible(_currentEvent)) return;
  // The win that unlocks an event does not count for it.
  if (!HasCurrentEventData()) return InitializeEvent(_currentEvent);
  if (IsEventComplete(_currentEvent)) return;
  if (ThePlayer().LastPlayedLevel().LevelId != event.levelId)
    return LogError("OnLevelSuccessEvent", Format("Unexpected level: {0}", event.levelId));
  OnEventLevelComplete(event.levelId, event.movesRemaining);
  if (IsEventComplete(_currentEvent)) OnEventComplete();
}

void EventFamily::OnQuestComplete(const QuestCompletedEvent& event) {
  if (!_currentEvent || _currentEvent->UnlockQuestId != event.QuestId || HasCurrentEventData() ||
      !IsPlayerEligible(_currentEvent) || IsEventComplete(_currentEvent))
    return;
  if (EndsZone(event.QuestId))
    Events::AddListener(this, &EventFamily::OnZoneLoadComplete);
  else
    InitializeEvent(_currentEvent);
}

void EventFamily::OnZoneLoadComplete(const FTUETriggerEvent&) {
  Events::RemoveListener(this, &EventFamily::OnZoneLoadComplete);
  if (_currentEvent) InitializeEvent(_currentEvent);
}

void EventFamily::OnPlayerIdentityChanged(const IdentityChangeMapRefreshEvent&) {
  ResetCurrentEvent();
  UpdateCurrentEvent();
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
}

// Tutorials.

bool EventFamily::IsFtueComplete(const std::string& ftueName) const {
  return !IsFeatureDisabled() && HasCurrentEventData() &&
         std::ranges::count(PlayerEventData::GetEventData(_currentEvent->Id).eventFtues, ftueName);
}

void EventFamily::SetFtueComplete(const std::string& ftueName) {
  if (IsFeatureDisabled()) return;
  if (HasCurrentEventData())
    PlayerEventData::GetEventData(_currentEvent->Id).eventFtues.push_back(ftueName);
  else
    LogError("SetFtueComplete", "No event is running, cannot complete ftue");
}

std::string EventFamily::OneShotName(const std::string& ftueName) const {
  const BaseEventConfig& event = *_currentEvent;
  return Format("{0}_{1}_{2}", _traits->configName, event.EventVariant, ftueName);
}

bool EventFamily::IsOneShotFtueComplete(const std::string& ftueName) const {
  return !IsFeatureDisabled() && HasCurrentEventData() && IsFtueCompleted(OneShotName(ftueName));
}

void EventFamily::SetOneShotFtueComplete(const std::string& ftueName) {
  if (IsFeatureDisabled()) return;
  if (HasCurrentEventData())
    PlayerRecord().completedFtues.push_back(OneShotName(ftueName));
  else
    LogError("SetFtueComplete", "No event is running, cannot complete ftue");
}
