#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/RewardMap.h"

struct TeamEventData;

/// For the derby's lanes and flags.
namespace DerbyTrack {

/// The flags' points, the lowest first.
std::vector<int> GetSortedFlagPoints(const TeamEventData& event);
/// Empty if the catalogue lacks the bundle.
RewardMap RewardsOf(const std::string& bundleId);
/// Shows the rewards in a tooltip to the right of `anchor`.
void ShowRewards(const Asset<Template>& tooltip, const Ref<Rectangle>& anchor,
                 const std::string& textKey, const RewardMap& rewards);

}  // namespace DerbyTrack
