#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/MultiPartCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

REGISTER(PlayerEventManager)

namespace {

bool IsSwitchedOff(const std::string& familyKey) {
  return std::ranges::any_of(PlayerEventManager::All(), [&](const Ref<EventFamily>& family) {
    return family->ConfigKey() == familyKey && !IsFeatureOn(family->Traits().feature);
  });
}

/// Whether the event is listed and not over. While a family is switched off, its events do not end
/// for the player.
bool IsAhead(const Value& data, const std::string& eventId) {
  for (const auto& [family, events] : data.Entries()) {
    for (const Value& event : events.Items()) {
      auto config = DataConverter::ToObject<BaseEventConfig>(event);
      if (config.Id == eventId && (!config.IsExpired() || IsSwitchedOff(family))) return true;
    }
  }
  return false;
}

/// Families that are switched off, or could not read their events, do not know them.
bool IsNeeded(const Value& data, const std::string& eventId) {
  return IsAhead(data, eventId) ||
         !std::ranges::all_of(PlayerEventManager::All(), [&](const Ref<EventFamily>& family) {
           return family->IsEventExpired(eventId);
         });
}

/// Waits for days, because with a wrong clock all events can seem over or far off.
void ForgetUnneeded(const Value& data) {
  constexpr std::int64_t KeptForMs = TimeSpan::Days(7).milliseconds;
  const std::int64_t now = PlayerClockManager::CurrentEpoch();
  auto& events = PlayerRecord().activeEvents;
  for (auto& [eventId, reached] : events) {
    std::int64_t& since = reached.unneededSinceMs;
    if (IsNeeded(data, eventId))
      since = 0;
    else if (since == 0 || since > now)  // the clock was ahead then
      since = now;
  }
  std::erase_if(events, [&](const auto& saved) {
    const std::int64_t since = saved.second.unneededSinceMs;
    return since != 0 && now - since >= KeptForMs;
  });
}

/// Waits a frame, because the same reply may still bring the team event's data.
Task<> ForgetUnneededAfterAnswer(Value data) {
  co_await NextFrame();
  ForgetUnneeded(data);
}

void OnRecordTakenOver(const RecordTakenOverEvent&) { EventGreetings::StartAnew(); }
void OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) EventGreetings::StartAnew();
}

}  // namespace

void PlayerEventManager::OnCreated() {
  // New lists reach the families in this order.
  Add<ProgressEventManager>({.notice = 4, .notification = 3, .context = 4, .panel = 2});
  Add<HotStreakEventManager>({.notice = 5, .notification = 4, .context = 1, .panel = 1});
  Add<UnlimitedEventManager>({.notice = 6, .notification = 6, .context = 5});
  Add<LadderEventManager>({.notice = 2, .notification = 1, .context = 2});
  Add<TenLayerLadderEventManager>({.notice = 3, .notification = 2, .context = 3});
  Add<LeagueEventManager>({.notice = 1, .notification = 7});
  Add<TeamEventManager>({.notification = 8});
  Add<SinglePlayerLeagueEventManager>({.notice = 7});
  Add<SeasonPassEventManager>({.notification = 5});
  Add<TeamGlobalLeaderboardEventManager>();
  Add<FirstTryTreasuresEventManager>({.panel = 3});
  Add<InfiniteStreakLeagueEventManager>();
  Events::AddListener(this, &PlayerEventManager::OnRestart);
  Events::AddListener(&OnRecordTakenOver);
  Events::AddListener(&OnAuthEvent);
  ExperimentManager::Instance().SubscribeToFamily(
      this, "eventOverride_",
      [this](const RemoteValue& value) { SetEventOverrides(value.Name, value.Text); },
      [this] { _overrides.clear(); });
  TurboStartData::Subscribe("LeagueTier", this,
                            [this](const Value& tier) { LeagueTier = tier.ToInt(); });
  TurboStartData::Subscribe("Events", this,
                            [this](const Value& events) { OnEventConfigFetched(events); });
}

void PlayerEventManager::OnDestroyed() {
  s_members.clear();
  SceneSingleton::OnDestroyed();
}

std::vector<Ref<EventFamily>> PlayerEventManager::All(int FamilyPlaces::* order) {
  std::vector<const Member*> members;
  for (const Member& member : s_members) members.push_back(&member);
  if (order) {
    std::ranges::stable_sort(members, {},
                             [order](const Member* member) { return member->places.*order; });
  }
  std::vector<Ref<EventFamily>> families;
  for (const Member* member : members) families.emplace_back(member->manager.Get());
  return families;
}

void PlayerEventManager::OnRestart(const ApplicationRestartEvent&) {
  EventGreetings::StartAnew();
  for (const Ref<SceneObject>& playing : Object()->Children()) playing->Destroy();
}

// Configurations.

void PlayerEventManager::OnEventConfigFetched(const Value& fetchedData) {
  if (GameManager::Exists() && !IsFeatureOn(FeatureGates::FeatureType::EVENTS)) return;
  _isOutdated = TurboStartData::IsLoading();
  EventEnds::GoByLastSession(_isOutdated);
  if (EconomyManager::Instance().IsLoaded()) return ParseEventConfigs(fetchedData);
  _eventConfigs = fetchedData;
  Events::AddListener(this, &PlayerEventManager::OnEconomyLoaded);
}

void PlayerEventManager::OnEconomyLoaded(const EconomyDataLoadedEvent&) {
  Events::RemoveListener(this, &PlayerEventManager::OnEconomyLoaded);
  if (!_eventConfigs || _eventConfigs->IsNone())
    return DebugLog::LogError("Economy data loaded, but event configs are null");
  ParseEventConfigs(*std::exchange(_eventConfigs, std::nullopt));
}

void PlayerEventManager::SetEventOverrides(const std::string& eventKey,
                                           const std::string& overrides) {
  if (overrides.empty()) {
    _overrides.erase(eventKey);
    return;
  }
  JsonError error;
  Value changes = ParseJson(overrides, &error);
  if (error || !changes.IsList()) throw std::runtime_error("no list of changes: " + error.text);
  for (const Value& change : changes.Items()) _overrides[eventKey].push_back(change.Entries());
}

void PlayerEventManager::ParseEventConfigs(const Value& data) {
  auto overrides = _overrides;
  if (!_isOutdated) _overrides.clear();  // else the new list needs them too
  for (const Member& member : s_members) {
    try {
      member.manager->SetEventConfigs(
          data.Entries(), overrides[StringExtensions::ToLower(member.manager->ConfigKey())]);
    } catch (const std::exception& error) {
      DebugLog::LogError(
          Format("{0} SetEventConfigs error: {1}", ReadableName(member.type.name()), error.what()));
    }
  }
  // The last session's list may lack an event that the player has joined on another device.
  if (!_isOutdated) RefreshPlayerEventData(data);
  Events::Raise(EventConfigsLoadedEvent());
}

void PlayerEventManager::RefreshPlayerEventData(const Value& data) {
  if (!PlayerPersistenceManager::IsPlayerLoaded())
    return DebugLog::LogError("RefreshPlayerEventData playerData is null");
  StartRoutine([&] { return ForgetUnneededAfterAnswer(data); });
}

// Sequences.

Asset<Template> PlayerEventManager::FindSequence(LiveOpsEventType eventType,
                                                 LiveOpsEventSequenceType sequenceType) const {
  auto family = _sequences.find(eventType);
  if (family == _sequences.end()) {
    DebugLog::LogError(Format("Sequence not found: {0}", eventType));
    return {};
  }
  auto sequence =
      std::ranges::find(family->second, sequenceType, &LiveOpsEventSequence::SquenceType);
  return sequence == family->second.end() ? Asset<Template>() : sequence->SequenceObject;
}

Ref<AbstractCommand> PlayerEventManager::InitEventSequence(
    LiveOpsEventType eventType, LiveOpsEventSequenceType sequenceType,
    CommandQueue::CommandType overridingType, std::function<void()> onComplete,
    std::vector<Owner<AbstractCommand>> followingCommands) {
  using enum CommandQueue::CommandType;
  Asset<Template> sequence = FindSequence(eventType, sequenceType);
  if (!sequence) {
    DebugLog::LogError(Format("No {0} sequence for {1}", sequenceType, eventType));
    return nullptr;
  }
  if (!GameManager::Exists()) return nullptr;
  CommandQueue::CommandType type = overridingType;
  if (type == LIVE_OPS_EVENT_START && sequenceType == LiveOpsEventSequenceType::End)
    type = LIVE_OPS_EVENT_END;
  Owner<AbstractCommand> command = Make<EventSequenceCommand>(
      sequence, type, CommandQueueHelpers::ToSequenceType(eventType), std::move(onComplete));
  if (!followingCommands.empty()) {
    followingCommands.insert(followingCommands.begin(), std::move(command));
    command = Make<MultiPartCommand>(type, std::move(followingCommands));
  }
  bool canRun = GameManager::Instance()->IsStartUpCompleted() && MapController::Exists() &&
                MapController::Instance()->MapIsReady();
  Ref<AbstractCommand> queued = command.Get();
  CommandQueue::Instance().AddCommand(std::move(command), canRun);
  return queued;
}

bool PlayerEventManager::SpawnEventSequence(const Asset<Template>& sequence) {
  return Exists() && Templates::Make(sequence, Instance()->Object());
}
