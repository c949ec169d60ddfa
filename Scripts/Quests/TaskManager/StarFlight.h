#pragma once

#include <functional>

#include "Engine/Content/Template.h"
#include "Scripts/UI/Tweens/TweenController.h"

/// Shows the payment for a quest: stars fly from the map's star counter to the quest's row. The
/// balance itself changes when the quest completes.
class StarFlight : public Component {
  FIELDS(Component, _starTemplate, _starPath, _starStartTransform, _starEndTransform,
         _starMultiDelay)

 public:
  /// The button counts down what is left to pay, and disappears with the last star. Then `onPaid`
  /// runs.
  void Pay(int cost, const Ref<SceneObject>& target, const Ref<Tween::TweenController>& button,
           std::function<void()> onPaid);

 private:
  Asset<Template> _starTemplate;
  Ref<TweenPath> _starPath;
  Ref<SceneObject> _starStartTransform, _starEndTransform;
  float _starMultiDelay = 0.25f;  // seconds from one star to the next
};
