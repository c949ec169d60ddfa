#pragma once

#include "Engine/Scene/SceneObject.h"

class BoardHUD;

/// After a win, lets the moves that are left hop into the display's coin counter.
class TweenMovesToCoins : public Component {
  FIELDS(Component, _display)

 public:
  /// Ends when the last coin has landed.
  Task<> Tween();

 private:
  Task<> FlyCoin(int worth);

  Ref<BoardHUD> _display;
};
