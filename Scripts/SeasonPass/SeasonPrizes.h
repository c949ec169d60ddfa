#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

namespace SeasonPrizes {

/// What a prize's bundle holds. Nothing without the bundle, which is logged once.
RewardMap RewardOf(const std::string& bundleId);

}  // namespace SeasonPrizes
