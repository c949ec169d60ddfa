#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Engine/Scene/SceneObject.h"

/// A control that a finger could press now.
struct Handle {
  static std::vector<Handle> All();

  /// Whether a path such as "PreLevelPopupController/Play" leads here. Its steps are names or
  /// classes, from above down to the control itself. Others may lie between them.
  bool Is(std::string_view path) const;
  /// For people: the popup or display around the control, and its name.
  std::string Name() const;

  Ref<SceneObject> object;
  Vector2 point;
};
