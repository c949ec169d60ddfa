#pragma once

#include "Engine/Scene/SceneObject.h"

struct UIOrientationChangedEvent;

/// Gives its element other values while the screen lies on its side:
///   "OnItsSide": { "rect": { "left": 0, "width": 700 }, "fields": { "GridLayout.columns": 3,
///   "scale": 0.9 } }
/// Upright it has its own again. The rect is a whole one; a field is "active", "scale" or a
/// component's.
class OnItsSide : public Component {
  FIELDS(Component, _rect, _fields)

 protected:
  void OnCreated() override;
  virtual bool IsItsTime() const;
  void Turn();

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Turn(); }

  Value _rect, _fields;
  ValueMap _others;  // by field, what does not hold now
  bool _holds = false;
};
