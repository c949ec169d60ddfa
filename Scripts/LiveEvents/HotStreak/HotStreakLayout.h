#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Scripts/Board/Model/Levels/HotStreakTierBonus.h"

/// Shows what one tier of the hot streak gives, in as many pictures as the template has.
class HotStreakLayout : public Component {
  FIELDS(Component, _rewardImages)

 public:
  /// Shows the kinds of boosters by turns. Extra moves take the last place.
  void Init(HotStreakTierBonus bonus);

 private:
  std::vector<Ref<Image>> _rewardImages;
};
