#pragma once

#include <functional>

#include "Scripts/LevelFlow/Rewards/MovesFlight.h"

class BoardHUD;

/// After a win, lets the moves that are left hop into the display's coin counter.
class TweenMovesToCoins : public MovesFlight {
  FIELDS(MovesFlight, _display)

 public:
  void Tween();
  /// Sends no more coins. Those in flight still land.
  void CancelTween() { _routine.Stop(); }

  std::function<void()> onComplete;  ///< called once, when the last coin has landed

 private:
  Task<> SendCoins(int bonus);
  Task<> FlyCoin(int worth, bool isLast);
  void Complete();

  Ref<BoardHUD> _display;
  Task<> _routine;
};
