#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

/// Who buys the season's pass gives each teammate a gift, once in the season.
namespace TeammateGift {

/// What the running season's gift holds; empty without one.
RewardMap GetRewardMap();
bool CanReceiveReward(const std::string& buyerId);
/// Pays it and remembers whose it was, and answers what was paid. The caller tells of the inventory
/// when he has shown it.
RewardMap Collect(const std::string& buyerId);

}  // namespace TeammateGift
