#pragma once

#include "Engine/Scene/SceneObject.h"

struct UIOrientationChangedEvent;

/// Gives its element other values in landscape:
///   "OnItsSide": { "rect": { "left": 0, "width": 700 }, "fields": { "GridLayout.columns": 3,
///   "scale": 0.9 } }
/// In portrait, the element's own values return. "rect" replaces the whole rect; "fields" are
/// "active", "scale" and those of components.
class OnItsSide : public Component {
  FIELDS(Component, _rect, _fields)

 protected:
  void OnCreated() override;
  virtual bool IsItsTime() const;
  void Turn();

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Turn(); }

  Value _rect, _fields;
  ValueMap _others;  // by field, the values of the other orientation
  bool _holds = false;
};
