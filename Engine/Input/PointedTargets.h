#pragma once

#include <map>
#include <optional>

#include "Engine/Core/Ref.h"
#include "Engine/Input/Mouse.h"
#include "Engine/Math/Vector.h"
#include "Engine/Scene/SceneObject.h"

/// The interface targets that the mouse points at, whether or not it is pressed.
class PointedTargets {
 public:
  /// None if the mouse points nowhere.
  void MoveTo(std::optional<Vector2> point);
  /// Looks again, unless the object under the mouse is still shown.
  void Refresh();
  void Press(const std::string& button, Vector2 point);
  /// Makes a click if the button went down on the same object.
  void Release(const std::string& button, Vector2 point);

 private:
  std::optional<Vector2> _point;
  Ref<SceneObject> _pointed;
  std::map<std::string, Ref<SceneObject>> _pressed;  // by button
};
