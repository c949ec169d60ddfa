// Regular lives with their refill, and the times in which lives or boosters are unlimited.

#include <algorithm>

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/LifeAtStake.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace {

// Clocks of unlimited items are named after the item's id.
constexpr const char* RefillClock = "refill";
constexpr std::int64_t RefillMs = Constants::LifeRefillInterval.milliseconds;

std::int64_t Now() { return PlayerClockManager::CurrentEpoch(); }

void Extend(std::int64_t& endMs, TimeSpan duration) {
  endMs = std::max(endMs, Now()) + duration.milliseconds;
}

/// [days.]hh:mm:ss[.fraction]
std::string ForLog(TimeSpan time) {
  std::string text =
      Format("{0:00}:{1:00}:{2:00}", time.HoursPart(), time.MinutesPart(), time.SecondsPart());
  if (time.milliseconds % 1000 != 0) text += Format(".{0:000}0000", time.milliseconds % 1000);
  return time.DaysPart() > 0 ? Format("{0}.{1}", time.DaysPart(), text) : text;
}

}  // namespace

void PlayerPersistenceManager::SetCurrentLives(int lives) {
  _playerData.currentLives = lives;
  Events::Raise(PlayerLivesUpdatedEvent());
}

void PlayerPersistenceManager::ConsumeLife(Completion<bool> onComplete) {
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  if (HasAny(mode, MetaGameMode::LADDER)) return ConsumeLadderEventLife(onComplete);
  if (HasAny(mode, MetaGameMode::TLL)) return ConsumeTenLayerLadderEventLife(onComplete);
  if (IsRecordToBeReplaced()) return onComplete(false);  // a win would be lost
  onComplete(true);
  ConsumeRegularLife();
}

void PlayerPersistenceManager::ConsumeRegularLife() {
  LifeAtStake::Note(!HasInfiniteLives() && CurrentLives() > 0);
  if (HasInfiniteLives()) return;
  if (CurrentLives() < 1)
    DebugLog::LogError("Consume life to negative, this should not be happening!");
  SetCurrentLives(std::max(CurrentLives() - 1, 0));
  if (!PlayerLifeRefillClock()) StartALifeRefillClock();
}

void PlayerPersistenceManager::IncreaseLife(int lifeDelta) {
  if (HasInfiniteLives() || HasMaxLives()) return;
  int change = std::min(lifeDelta, FullLives() - CurrentLives());
  if (change == 0) return;
  SetCurrentLives(CurrentLives() + change);
  if (HasMaxLives()) ClearCurrentLifeRefillClock();
}

void PlayerPersistenceManager::RefillAllLives() {
  SetCurrentLives(FullLives());
  ClearCurrentLifeRefillClock();
}

void PlayerPersistenceManager::RequestRefillAllLives(Action onFail) {
  EconomyManager::Instance().PurchaseBundle(
      Constants::RefillLivesBundleId, [this] { RefillAllLives(); }, onFail);
}

// The refill.

std::shared_ptr<PlayerClock> PlayerPersistenceManager::PlayerLifeRefillClock() const {
  return _clocks.Find(RefillClock);
}

void PlayerPersistenceManager::StartALifeRefillClock() {
  _playerData.nextLifeMs = Now() + RefillMs;
  RunLifeRefillClock();
}

void PlayerPersistenceManager::RunLifeRefillClock() {
  _clocks.RunUntil(RefillClock, _playerData.nextLifeMs, [this] { ReplayRegularLives(); });
}

void PlayerPersistenceManager::ClearCurrentLifeRefillClock() {
  _clocks.Stop(RefillClock);
  _playerData.nextLifeMs = 0;
}

// Unlimited lives and boosters. The stored end counts; the clocks only notify displays.

bool PlayerPersistenceManager::HasInfiniteLives() const {
  return IsLoadedFor("Get HasInfiniteLives") && Now() < _playerData.unlimitedLivesMs;
}

void PlayerPersistenceManager::ActivateUnlimitedLives(TimeSpan duration) {
  Extend(_playerData.unlimitedLivesMs, duration);
  RunUnlimitedLivesClock();
  RefillAllLives();
}

void PlayerPersistenceManager::RunUnlimitedLivesClock() {
  _clocks.RunUntil(Constants::UnlimitedLivesItemId, _playerData.unlimitedLivesMs,
                   [] { Events::Raise(PlayerLivesUpdatedEvent()); });
}

void PlayerPersistenceManager::ActivateUnlimitedBooster(const std::string& itemId,
                                                        TimeSpan duration) {
  Extend(_playerData.unlimitedBoostersMs[itemId], duration);
  RunUnlimitedBoosterClock(itemId);
}

void PlayerPersistenceManager::RunUnlimitedBoosterClock(const std::string& itemId) {
  _clocks.RunUntil(itemId, _playerData.unlimitedBoostersMs[itemId], [itemId] {
    Events::Raise(PlayerUnlimitedBoosterUpdatedEvent{.UnlimitedBoosterId = itemId});
  });
}

// Restarting the clocks: after a load, a pause, or a reply that has changed the record.

void PlayerPersistenceManager::StopClocks() {
  _clocks.StopAll();
  _eventLivesRefillClocksById.StopAll();
}

void PlayerPersistenceManager::ReplayPlayerClocks() {
  StopClocks();
  ReplayEventLivesClock();
  ReplayTenLayerLadderEventLivesClock();
  for (const std::string& itemId : Constants::UnlimitedPreLevelBoostersId()) {
    const auto& ends = _playerData.unlimitedBoostersMs;
    if (ends.contains(itemId) && Now() < ends.at(itemId)) RunUnlimitedBoosterClock(itemId);
  }
  if (HasInfiniteLives())
    RunUnlimitedLivesClock();
  else
    ReplayRegularLives();
}

/// Counts from when the last life was due: the clock may end late, by hours if the machine slept.
void PlayerPersistenceManager::ReplayRegularLives() {
  if (HasMaxLives()) return RefillAllLives();  // forgets a refill that is no longer needed
  std::int64_t now = Now(), &nextLifeMs = _playerData.nextLifeMs;
  if (nextLifeMs <= now) {
    std::int64_t earned = 1 + (now - nextLifeMs) / RefillMs;
    nextLifeMs += earned * RefillMs;
    IncreaseLife(static_cast<int>(earned));
    if (HasMaxLives()) return;
  }
  if (nextLifeMs - now > RefillMs) {
    DebugLog::LogError(
        Format("Life refill time {0} exceeds max life refill duration, resetting to default",
               ForLog({nextLifeMs - now})));
    nextLifeMs = now + RefillMs;
  }
  RunLifeRefillClock();
}
