#pragma once

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"
#include "Scripts/App/Core/TimeSpan.h"

class Animator;
class Image;

/// How far the player's order has come, or that he has none, for notice and popup alike.
class OrderSign : public Component {
  FIELDS(Component, _taskProgressRoot, _taskEmptyRoot, _alertAnimator, _progressFill,
         _progressRange)

 public:
  void Show();
  /// When the player's order runs out, or else the event: milliseconds since 1970, 0 without one.
  static std::int64_t EndTime();

 private:
  Ref<SceneObject> _taskProgressRoot, _taskEmptyRoot;
  Ref<Animator> _alertAnimator;
  Ref<Image> _progressFill;
  Vector2 _progressRange{0, 1};  // how full the picture is with nothing and with all done
};
