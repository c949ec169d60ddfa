#pragma once

#include <string>

#include "Scripts/App/Core/RewardMap.h"

struct PlayerEventData;
struct SeasonPassEventConfig;

namespace SeasonPrizes {

/// What the player gets of a prize: its portrait, or the rest if they have that. Get it before the
/// payment, which changes it.
RewardMap ClaimableOf(const std::string& bundleId);

/// What a prize's bundle holds. Empty if the bundle is missing, which is logged once.
RewardMap RewardOf(const std::string& bundleId);

/// Whether a prize can be claimed there. The chest counts as the level after the last.
bool IsWaitingAt(int level, const SeasonPassEventConfig& season, const PlayerEventData& data);

}  // namespace SeasonPrizes
