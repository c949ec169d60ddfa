// The player's items and currencies, and the rewards that add to them.

#include <algorithm>
#include <limits>

#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace {

/// Stops at the highest `int` instead of overflowing.
int Added(int balance, int delta) {
  constexpr std::int64_t Highest = std::numeric_limits<int>::max();
  return static_cast<int>(std::min(std::int64_t(balance) + delta, Highest));
}

}  // namespace

int PlayerPersistenceManager::GetItemBalance(const std::string& itemId) const {
  auto held = _playerData.inventory.find(itemId);
  return held == _playerData.inventory.end() ? 0 : held->second;
}

void PlayerPersistenceManager::ModifyItemBalance(const std::string& itemId, int delta) {
  if (!EconomyManager::Instance().ItemExists(itemId)) return;
  if (itemId == Constants::HardCurrencyId) {
    Events::Raise(PlayerCurrencyUpdatedEvent{.CurrencyDelta = delta});
    if (delta < 0 && _playerData.DaysSinceInstall() == 0) TrackFirstDayCoinSpend(-delta);
  }
  int& balance = _playerData.inventory[itemId];
  balance = Added(balance, delta);
  if (balance < 0) DebugLog::LogError("Inventory item count went to negative " + itemId);
  if (balance < 1) _playerData.inventory.erase(itemId);
}

void PlayerPersistenceManager::ApplyRewardFromBundle(const StoreItem* storeItem, int bonusReward) {
  if (!storeItem) return;
  std::map<std::string, int> reward = storeItem->Reward;
  if (reward.contains(Constants::HardCurrencyId)) reward[Constants::HardCurrencyId] += bonusReward;
  ApplyRewardFromMap(reward);
}

void PlayerPersistenceManager::ApplyRewardFromMap(const std::map<std::string, int>& rewardMap) {
  for (const auto& [itemId, amount] : rewardMap) {
    if (itemId == Constants::UnlimitedLivesItemId)
      ActivateUnlimitedLives({.milliseconds = amount});
    else if (std::ranges::count(Constants::UnlimitedPreLevelBoostersId(), itemId) > 0)
      ActivateUnlimitedBooster(itemId, {.milliseconds = amount});
    else
      ModifyItemBalance(itemId, amount);
  }
}
