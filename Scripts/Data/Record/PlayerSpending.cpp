// What the player buys and uses up, and the analytics of it.

#include <algorithm>

#include "Engine/Data/Records.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/Store/SpendingAnalytics.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/GameStoreUtils.h"

using PlayerKeyValue::Key;

namespace {

const ExperimentManager& Remote() { return ExperimentManager::Instance(); }

/// The tier `steps` below that of `spend`, or the lowest.
int TierBelow(int spend, int steps, std::vector<int> tiers) {
  std::ranges::sort(tiers);
  int reached = static_cast<int>(std::ranges::upper_bound(tiers, spend) - tiers.begin()) - 1;
  return tiers[std::max(reached - steps, 0)];
}

/// Tracks the index of the first limit above the level, if any.
void TrackEarlyLevel(int levelId, const std::vector<int>& limits, void (*track)(int tier)) {
  if (limits.size() < 2) return;
  if (levelId < limits[0])
    track(0);
  else if (levelId < limits[1])
    track(1);
}

/// The boosters granted during the running level. Null outside a level.
std::map<BoosterType, int>* MidlevelBoosters() {
  Ref<BoardSessionManager> session =
      BoardManager::Exists() ? BoardManager::Instance()->CurrentSession() : nullptr;
  return session ? &session->MidlevelBoosters : nullptr;
}

bool UseMidlevelBooster(BoosterType type) {
  std::map<BoosterType, int>* held = MidlevelBoosters();
  if (!held || !held->contains(type)) return false;
  if (--held->at(type) < 1) held->erase(type);
  return true;
}

void GrantMoves(bool outOfCoinsDealEnabled) {
  int moves = PreFailManager::Instance().Moves();
  if (const Value& config = Remote().OutOfCoinsSpecialDealConfig();
      outOfCoinsDealEnabled && !config.IsNone()) {
    auto deal = ToRecord<OutOfCoinsSpecialDealConfig>(config);
    moves = deal.BonusMoves;
    if (std::map<BoosterType, int>* held = MidlevelBoosters()) {
      for (const auto& [type, count] : deal.BonusBoosters) (*held)[type] = count;
    }
  }
  Events::Raise(
      SessionEvent{.EventType = SessionEvent::SessionEventType::AddMove, .AddedMoves = moves});
}

}  // namespace

// Real money.

void PlayerPersistenceManager::ApplyRewardFromIapProduct(const std::string& productId) {
  const StoreItem* bundle = EconomyManager::Instance().FindIapBundleInfo(productId);
  if (!bundle) return;
  int oldMaxSpend = _playerData.maxSpend;
  _playerData.maxSpend = std::max(oldMaxSpend, bundle->PriceUsd);
  SetLastMaxSpendUpdateTimeToCurrentTime();
  ApplyRewardFromBundle(bundle, 0);
  AnalyticsManager::RecordMaxSpendUpdateEvent(true, oldMaxSpend);
  SavePlayerData();
  DataSync();
}

void PlayerPersistenceManager::SetLastMaxSpendUpdateTimeToCurrentTime() {
  _playerData.lastMaxSpendUpdateTime = PlayerClockManager::CurrentEpoch();
}

/// The highest price paid drops by one tier for each period without a purchase.
void PlayerPersistenceManager::DecayMaxSpend() {
  int oldMaxSpend = _playerData.maxSpend;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  if (LastDone(_playerData.lastMaxSpendUpdateTime, now) <= 0) {
    SetLastMaxSpendUpdateTimeToCurrentTime();
    return AnalyticsManager::RecordMaxSpendUpdateEvent(false, oldMaxSpend);
  }
  int hours = static_cast<int>(TimeSpan{now - _playerData.lastMaxSpendUpdateTime}.TotalHours());
  int period = Remote().HoursFrequencyToDecreaseMaxSpend();
  const std::vector<int>& tiers = Remote().MaxSpendAdjustmentTiers();
  if (oldMaxSpend < 1 || period < 1 || hours < period || tiers.empty()) return;

  _playerData.maxSpend = TierBelow(oldMaxSpend, hours / period, tiers);
  _playerData.lastMaxSpendUpdateTime = now - TimeSpan::Hours(hours % period).milliseconds;
  AnalyticsManager::RecordMaxSpendUpdateEvent(false, oldMaxSpend);
}

// Coins.

void PlayerPersistenceManager::TrackFirstDayCoinSpend(int coins) {
  constexpr Key Sent[] = {Key::D0CoinSpendAttributionEventSent,
                          Key::SecondD0CoinSpendAttributionEventSent};
  int spent = PlayerKeyValue::GetIntValue(Key::D0CoinSpend) + coins;
  PlayerKeyValue::SetIntValue(Key::D0CoinSpend, spent);
  const std::vector<int>& thresholds = Remote().D0CoinSpendToSendAttribution();
  for (int index = 0; index < std::ssize(Sent); ++index) {
    if (index >= std::ssize(thresholds)) {
      return DebugLog::LogError(
          Format("Failed to send first-day coin spend attribution event {0}: no threshold", index));
    }
    if (spent < thresholds[index] || PlayerKeyValue::GetBoolValue(Sent[index])) continue;
    AnalyticsManager::TrackAttributionD0CoinSpendEvent(index);
    PlayerKeyValue::SetBoolValue(Sent[index], true);
  }
}

void PlayerPersistenceManager::RequestBuyBoosterPack(BoosterType boosterType, Action onSuccess,
                                                     Action onError) {
  EconomyManager::Instance().PurchaseBundle(GameStoreUtils::GetBundleIdForBoosterPack(boosterType),
                                            onSuccess, onError);
}

void PlayerPersistenceManager::RequestBuyMovesBundle(bool outOfCoinsDealEnabled,
                                                     bool seasonPassPurchased, bool free,
                                                     const std::string& bundleId, Action onSuccess,
                                                     Action onError) {
  auto grant = [&] {
    GrantMoves(outOfCoinsDealEnabled);
    if (onSuccess) onSuccess();
  };
  auto grantBought = [&] {
    grant();
    SendOOMPurchaseAttributionEvent();
  };
  if (seasonPassPurchased)
    grant();
  else if (free)
    EconomyManager::Instance().ConsumeItem(Constants::FreeContinueItemID, 1, grant, onError);
  else
    EconomyManager::Instance().PurchaseBundle(bundleId, grantBought, onError);
}

void PlayerPersistenceManager::SendOOMPurchaseAttributionEvent() const {
  TrackEarlyLevel(_lastPlayedLevel.LevelId, Remote().MaxLevelsForExtraMovesAttributionEvent(),
                  AnalyticsManager::TrackAttributionExtraMovesEvent);
}

// Boosters.

void PlayerPersistenceManager::RequestUseBooster(BoosterType boosterType) {
  LevelInfo& level = _lastPlayedLevel;
  if (boosterType == level.AdGrantedBooster) {
    level.AdGrantedBooster = BoosterType::INVALID;
  } else if (boosterType == level.FTUEBooster) {
    level.FTUEBooster = BoosterType::INVALID;
    Events::Raise(PlayerInventoryUpdatedEvent());
  } else {
    bool isFromStreak =
        level.HotStreakTierBonus && level.HotStreakTierBonus->RemoveBooster(boosterType);
    if (!isFromStreak && !UseMidlevelBooster(boosterType)) UseOwnedBooster(boosterType);
  }
}

void PlayerPersistenceManager::UseOwnedBooster(BoosterType boosterType) {
  std::string itemId = GameStoreUtils::GetItemIdForBoosterType(boosterType);
  bool isUnlimited = std::ranges::count(Constants::UnlimitedPreLevelBoostersId(), itemId) > 0;
  if (!isUnlimited) {
    if (GetItemBalance(itemId) < 1)
      return DebugLog::LogError("Error consuming booster " + itemId + ", current balance is 0.");
    EconomyManager::Instance().ConsumeItem(itemId, 1);
    SendBoosterUsageAttributionEvent();
  }
  MetaGameModeUtils::MarkBoosterFTUECompleteForMetaGameMode(boosterType);
}

void PlayerPersistenceManager::SendBoosterUsageAttributionEvent() const {
  TrackEarlyLevel(_lastPlayedLevel.LevelId, Remote().MaxLevelsForBoosterAttributionEvent(),
                  AnalyticsManager::TrackAttributionBoosterUsageEvent);
}
