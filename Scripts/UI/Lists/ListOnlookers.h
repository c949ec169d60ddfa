#pragma once

#include "Engine/Interface/Rectangle.h"

/// Characters in the room that a short list leaves in its window. They shrink a little with it, and
/// disappear if the list needs it, unless they stand beside its rows. For an empty list they make
/// way for its text, unless `keepCompany` is set. They change slowly, because a removed row is
/// often followed by another, but at once when the screen turns.
class ListOnlookers : public Component {
  FIELDS(Component, _window, _rows, _instead, _sizeBeside, _keepCompany)

 protected:
  void OnStarted() override { Fit(1); }
  void LateTick() override;

 private:
  /// Moves them by `share` of the way.
  void Fit(float share);

  Ref<Rectangle> _window, _rows;
  Ref<SceneObject> _instead;  // hides them while it is active
  Vector2 _size;              // of the window
  double _cameAt = 0;         // when the window got that size
  float _sizeBeside = 0;      // above 0 if they stand beside the rows
  bool _keepCompany = false;  // they stay without rows
};
