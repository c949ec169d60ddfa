#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

struct PlayerEventData;
struct SeasonPassEventConfig;

namespace SeasonPrizes {

/// What the player gets of a prize: a picture comes alone, and who has it gets what lies beside it.
/// Settle it before you pay it.
RewardMap ClaimableOf(const std::string& bundleId);

/// What a prize's bundle holds. Nothing without the bundle, which is logged once.
RewardMap RewardOf(const std::string& bundleId);

/// The player can claim something there. The chest counts as the level after the last.
bool IsWaitingAt(int level, const SeasonPassEventConfig& season, const PlayerEventData& data);

}  // namespace SeasonPrizes
