#pragma once

#include <functional>

#include "Engine/Content/Template.h"
#include "Scripts/UI/Tweens/TweenController.h"

/// Sugar cubes that fly from the player's counter to the price of a layer. Only for show: the sugar
/// is paid when a pattern is accepted.
class CakePayment : public Component {
  FIELDS(Component, _cubeTemplate, _cubePath, _cubeStartTransform, _cubeEndTransform,
         _cubeMultiDelay, _buttonTweenController, _tweenOnePortionCount, _tweenCurrencyTarget)

 public:
  /// Calls `onEnd` when the last cube has landed, or at once if the price is 0.
  void Pay(int price, int balance, const Ref<SceneObject>& counter, const Ref<Text>& amount,
           std::function<void()> onEnd);

 protected:
  void OnDeactivated() override;

 private:
  void ShapePath(const Ref<SceneObject>& counter);
  Ref<Tween::TweenController> MakeCube();

  Asset<Template> _cubeTemplate;
  Ref<TweenPath> _cubePath;
  Ref<SceneObject> _cubeStartTransform, _cubeEndTransform;  // the path's first and last point
  float _cubeMultiDelay = 0.12f;                            // seconds between two cubes
  Ref<Tween::TweenController> _buttonTweenController;       // the price; its text counts down
  int _tweenOnePortionCount = 100;                          // what one cube stands for
  Ref<SceneObject> _tweenCurrencyTarget;
  std::vector<Ref<SceneObject>> _cubes;
};
