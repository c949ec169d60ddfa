#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Scripts/Board/Model/Levels/HotStreakTierBonus.h"

/// What one tier of the hot streak gives, in as many pictures as its template has places.
class HotStreakLayout : public Component {
  FIELDS(Component, _rewardImages)

 public:
  /// The boosters by turns, one of each kind after another; extra moves take the last place.
  void Init(HotStreakTierBonus bonus);

 private:
  std::vector<Ref<Image>> _rewardImages;
};
