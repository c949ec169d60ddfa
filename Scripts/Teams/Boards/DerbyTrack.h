#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/RewardMap.h"

struct TeamEventData;

/// What lanes and flags of the derby share.
namespace DerbyTrack {

/// The points at which flags stand, from the first on.
std::vector<int> GetSortedFlagPoints(const TeamEventData& event);
/// Nothing for a bundle that is not in the catalogue.
RewardMap RewardsOf(const std::string& bundleId);
/// A tooltip with what can be won, to the right of `anchor`.
void ShowRewards(const Asset<Template>& tooltip, const Ref<Rectangle>& anchor,
                 const std::string& textKey, const RewardMap& rewards);

}  // namespace DerbyTrack
