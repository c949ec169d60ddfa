#pragma once

#include <functional>

#include "Scripts/LevelFlow/Rewards/MovesFlight.h"

/// After a win in the streak league, shows that the moves that are left count for its score.
class TweenMovesToMoves : public MovesFlight {
  FIELDS(MovesFlight)

 public:
  void Tween(std::function<void()> onComplete = {});
  void CancelTween();

 private:
  Task<> FlyMoves(std::function<void()> onComplete);
};
