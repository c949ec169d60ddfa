#pragma once

#include "Scripts/App/Core/RewardMap.h"

/// What a bundle gives, as offers show it: its coins for themselves, and all other items in the
/// catalogue's order.
struct BundleContents {
  explicit BundleContents(const RewardMap& reward);

  int coins = 0;
  RewardMap items;
};
