#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

/// A buyer of the season's pass gives each teammate a gift, once in the season.
namespace TeammateGift {

/// What the running season's gift holds; empty without one.
RewardMap GetRewardMap();
bool CanReceiveReward(const std::string& buyerId);
/// Pays a buyer's gift once and returns it. The caller raises the inventory's update after showing
/// it.
RewardMap Collect(const std::string& buyerId);

}  // namespace TeammateGift
