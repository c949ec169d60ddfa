#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

/// The gift that each team mate gets from a buyer of the season's pass, once in the season.
namespace TeammateGift {

/// What the running season's gift holds; empty without one.
RewardMap GetRewardMap();
bool CanReceiveReward(const std::string& buyerId);
/// Pays a buyer's gift, notes that, and returns what was paid. The caller raises the inventory's
/// update when it has shown the gift.
RewardMap Collect(const std::string& buyerId);

}  // namespace TeammateGift
