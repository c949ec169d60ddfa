#pragma once

#include "Engine/Core/Ref.h"
#include "Scripts/App/Core/RewardMap.h"

class Rectangle;
class Text;

/// What a bundle gives, as offers show it: coins apart, and all other items in the catalogue's
/// order.
struct BundleContents {
  explicit BundleContents(const RewardMap& reward);

  /// Moves the icon to the left for each further digit.
  void ShowCoins(const Ref<Text>& amount, const Ref<Rectangle>& icon) const;

  int coins = 0;
  RewardMap items;
};
