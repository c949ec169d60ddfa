#pragma once

#include "Engine/Interface/Rectangle.h"

/// Neighbours who stand in the room that a short list leaves in its window. They shrink a little
/// with it, and go when the list needs it, unless they stand beside its rows. An empty list says
/// what it lacks, without them, unless they keep it company. They take their time, for a row that
/// goes is often followed by another; but not when the screen turns.
class ListOnlookers : public Component {
  FIELDS(Component, _window, _rows, _instead, _sizeBeside, _keepCompany)

 protected:
  void OnStarted() override { Fit(1); }
  void LateTick() override;

 private:
  /// By this share of the way.
  void Fit(float share);

  Ref<Rectangle> _window, _rows;
  Ref<SceneObject> _instead;  // when this is there, they are not
  Vector2 _size;              // of the window
  double _cameAt = 0;         // to a window of that size
  float _sizeBeside = 0;      // above 0 if they stand beside the rows
  bool _keepCompany = false;  // also without rows
};
