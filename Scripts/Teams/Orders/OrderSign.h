#pragma once

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"
#include "Scripts/App/Core/TimeSpan.h"

class Animator;
class Image;

/// The progress of the player's order, or that there is none, for the notice and the popup.
class OrderSign : public Component {
  FIELDS(Component, _taskProgressRoot, _taskEmptyRoot, _alertAnimator, _progressFill,
         _progressRange)

 public:
  void Show();
  /// The end of the player's order, or else of the event, in milliseconds since 1970; 0 without an
  /// event.
  static std::int64_t EndTime();

 private:
  Ref<SceneObject> _taskProgressRoot, _taskEmptyRoot;
  Ref<Animator> _alertAnimator;
  Ref<Image> _progressFill;
  Vector2 _progressRange{0, 1};  // how full the picture is at no progress and at full
};
