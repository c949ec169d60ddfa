#pragma once

#include "Engine/Interface/Controls.h"

/// The controls to which keys lead from the control on the same object. For code that moves the
/// selection:
///   "ControlNeighbours": { "down": "Columns/Field" }
class ControlNeighbours : public Component {
  FIELDS(Component, _down, _up, _left, _right)

 public:
  /// The control that the player used last, or that was selected since; none if it is hidden.
  static Ref<Control> Selected();
  static void Select(const Ref<Control>& control);

  const Ref<Control>& Down() const { return _down; }
  const Ref<Control>& Up() const { return _up; }
  const Ref<Control>& Left() const { return _left; }
  const Ref<Control>& Right() const { return _right; }

 private:
  Ref<Control> _down, _up, _left, _right;
};
