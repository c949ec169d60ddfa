// The lives of the two ladder events. The ladder refills them one by one; the ten-layer ladder all
// at once, some time after the last is lost.

#include <algorithm>

#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

namespace {

constexpr std::int64_t LadderRefillMs = Constants::LifeRefillInterval.milliseconds;

PlayerEventData& StateOf(const std::string& eventId) {
  return PlayerEventData::GetEventData(eventId);
}

/// None unless the family's event is active.
std::optional<std::string> ActiveId(const Ref<EventFamily>& family) {
  if (!family || !family->IsEventActive()) return std::nullopt;
  return family->BaseCurrentEvent()->Id;
}

/// None also if the player has completed the event.
std::optional<std::string> UnfinishedId(const Ref<EventFamily>& family) {
  return family && !family->HasPlayerCompletedEvent() ? ActiveId(family) : std::nullopt;
}

Ref<LadderEventManager> Ladder() { return PlayerEventManager::Get<LadderEventManager>(); }

Ref<TenLayerLadderEventManager> TenLayers() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

std::shared_ptr<const TenLayerLadderEventConfig> TenLayerEvent() {
  return TenLayers() ? TenLayers()->CurrentEvent() : nullptr;
}

std::int64_t TenLayerRefillMs() {
  return TenLayerEvent() ? static_cast<std::int32_t>(TenLayerEvent()->LifeResetTime) : 0;
}

void SetNextLifeIn(const std::string& eventId, std::int64_t refillMs) {
  StateOf(eventId).nextEventLifeMs = PlayerClockManager::CurrentEpoch() + refillMs;
}

std::int64_t MsToNextLife(const std::string& eventId) {
  return PlayerClockManager::TimeLeftUntil(StateOf(eventId).nextEventLifeMs).milliseconds;
}

/// A changed clock can put the next life further off than a refill takes.
void LimitWait(const std::string& eventId, std::int64_t refillMs, std::string_view eventKind) {
  if (MsToNextLife(eventId) <= refillMs) return;
  DebugLog::LogError(Format(
      "{0} life refill time exceeds max life refill duration, resetting to default", eventKind));
  SetNextLifeIn(eventId, refillMs);
  Events::Raise(PlayerLivesUpdatedEvent());
}

}  // namespace

int PlayerPersistenceManager::GetEventLives(const std::string& eventId) const {
  return StateOf(eventId).eventLives;
}

int PlayerPersistenceManager::GetMaxEventLives(const std::string& eventId) const {
  return StateOf(eventId).maxEventLives;
}

bool PlayerPersistenceManager::HasMaxEventLives(const std::string& eventId) const {
  const PlayerEventData& state = StateOf(eventId);
  return state.eventLives == state.maxEventLives;
}

void PlayerPersistenceManager::IncreaseEventLife(const std::string& eventId, int lifeDelta) {
  if (HasMaxEventLives(eventId)) return;
  StateOf(eventId).AddLives(lifeDelta);
  if (HasMaxEventLives(eventId)) ClearCurrentEventLifeRefillClock(eventId);
}

void PlayerPersistenceManager::ClearCurrentEventLifeRefillClock(const std::string& eventId) {
  _eventLivesRefillClocksById.Stop(eventId);
  StateOf(eventId).nextEventLifeMs = 0;
}

void PlayerPersistenceManager::BuyEventLives(const std::string& eventId,
                                             const std::string& bundleId, Action onFail) {
  auto refill = [&] {
    StateOf(eventId).eventLives = GetMaxEventLives(eventId);
    ClearCurrentEventLifeRefillClock(eventId);
    Events::Raise(PlayerLivesUpdatedEvent());
  };
  EconomyManager::Instance().PurchaseBundle(bundleId, refill, onFail);
}

// The ladder.

void PlayerPersistenceManager::ConsumeLadderEventLife(Completion<bool> onComplete) {
  std::optional<std::string> eventId = ActiveId(Ladder());
  if (!eventId) {
    DebugLog::LogError("Trying to consume ladder event life while event is not active");
    return onComplete(false);
  }
  StateOf(*eventId).AddLives(-1);
  StateOf(*eventId).maxEventLevel = 0;  // only a win puts the player back on the ladder
  DataSync();
  onComplete(true);
  if (!_eventLivesRefillClocksById.Find(*eventId)) StartEventLifeRefillClock(*eventId);
}

void PlayerPersistenceManager::RequestRefillEventLives(const std::string& eventId, Action onFail) {
  BuyEventLives(eventId, Constants::RefillLivesBundleId, std::move(onFail));
}

void PlayerPersistenceManager::StartEventLifeRefillClock(const std::string& eventId) {
  SetNextLifeIn(eventId, LadderRefillMs);
  RunEventLifeRefillClock(eventId);
}

void PlayerPersistenceManager::RunEventLifeRefillClock(const std::string& eventId) {
  _eventLivesRefillClocksById.RunUntil(eventId, StateOf(eventId).nextEventLifeMs,
                                       [this] { ReplayEventLivesClock(); });
}

void PlayerPersistenceManager::ReplayEventLivesClock() {
  std::optional<std::string> eventId = UnfinishedId(Ladder());
  if (!eventId || HasMaxEventLives(*eventId)) return;
  if (StateOf(*eventId).nextEventLifeMs == 0) return StartEventLifeRefillClock(*eventId);
  if (std::int64_t late = -MsToNextLife(*eventId); late >= 0) {
    PlayerEventData& state = StateOf(*eventId);
    std::int64_t earned = 1 + late / LadderRefillMs;
    state.nextEventLifeMs =
        std::max<std::int64_t>(state.nextEventLifeMs, 0) + earned * LadderRefillMs;
    std::int64_t missing = std::int64_t{state.maxEventLives} - state.eventLives;
    IncreaseEventLife(*eventId, static_cast<int>(std::min(earned, missing)));
    if (HasMaxEventLives(*eventId)) return;
  }
  LimitWait(*eventId, LadderRefillMs, "Event");
  RunEventLifeRefillClock(*eventId);
}

// The ten-layer ladder.

void PlayerPersistenceManager::ConsumeTenLayerLadderEventLife(Completion<bool> onComplete) {
  std::optional<std::string> eventId = ActiveId(TenLayers());
  if (!eventId) {
    DebugLog::LogError("Trying to consume ten layer ladder event life while event is not active");
    return onComplete(false);
  }
  if (GetEventLives(*eventId) == 1) StateOf(*eventId).maxEventLevel = 0;
  StateOf(*eventId).AddLives(-1);
  DataSync();
  onComplete(true);
  if (!HasAtLeastOneLife(*eventId)) StartTenLayerEventLifeRefillClock(*eventId);
}

void PlayerPersistenceManager::RequestTenLayerRefillEventLives(Action onFail) {
  if (auto event = TenLayerEvent())
    BuyEventLives(event->Id, event->lifeRefillCostBundleId, std::move(onFail));
}

void PlayerPersistenceManager::StartTenLayerEventLifeRefillClock(const std::string& eventId) {
  SetNextLifeIn(eventId, TenLayerRefillMs());
  RunTenLayerEventLifeRefillClock(eventId);
}

void PlayerPersistenceManager::RunTenLayerEventLifeRefillClock(const std::string& eventId) {
  _eventLivesRefillClocksById.RunUntil(eventId, StateOf(eventId).nextEventLifeMs, [this, eventId] {
    OnTenLayerEventLifeRefillClockEnds(eventId);
  });
}

void PlayerPersistenceManager::OnTenLayerEventLifeRefillClockEnds(const std::string& eventId) {
  StateOf(eventId).AddLives(GetMaxEventLives(eventId) - GetEventLives(eventId));
  ClearCurrentEventLifeRefillClock(eventId);
}

void PlayerPersistenceManager::ReplayTenLayerLadderEventLivesClock() {
  std::optional<std::string> eventId = UnfinishedId(TenLayers());
  if (!eventId || HasAtLeastOneLife(*eventId)) return;
  if (StateOf(*eventId).nextEventLifeMs == 0) return StartTenLayerEventLifeRefillClock(*eventId);
  LimitWait(*eventId, TenLayerRefillMs(), "Ten Layer Event");
  RunTenLayerEventLifeRefillClock(*eventId);
}
