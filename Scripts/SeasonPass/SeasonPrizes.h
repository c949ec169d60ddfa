#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

struct PlayerEventData;
struct SeasonPassEventConfig;

namespace SeasonPrizes {

/// What a prize's bundle holds. Nothing without the bundle, which is logged once.
RewardMap RewardOf(const std::string& bundleId);

/// The player can claim something there. The chest counts as the level after the last.
bool IsWaitingAt(int level, const SeasonPassEventConfig& season, const PlayerEventData& data);

}  // namespace SeasonPrizes
