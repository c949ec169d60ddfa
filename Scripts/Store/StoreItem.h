#pragma once

#include <map>
#include <string>

/// One bundle of the catalogue: what it costs and gives.
struct StoreItem {
  std::string Id;
  std::map<std::string, int> Cost, Reward;

  int GetBundleHardCurrencyReward() const {
    auto reward = Reward.find("HARD_CURRENCY");
    return reward == Reward.end() ? 0 : reward->second;
  }
};
