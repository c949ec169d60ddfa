#include "Scripts/CakeDecorator/Kitchen/CakePayment.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"

REGISTER(CakePayment)

constexpr float PathHeight = 220;  // how far a cube's path rises between its ends

void CakePayment::OnDeactivated() {
  for (const Ref<SceneObject>& cube : std::exchange(_cubes, {})) {
    if (cube) cube->Destroy();
  }
}

/// Both ends follow the layout of the screen.
void CakePayment::ShapePath(const Ref<SceneObject>& counter) {
  Vector3 start = counter->Position(), end = _tweenCurrencyTarget->Position();
  _cubeStartTransform->SetPosition(start);
  _cubeEndTransform->SetPosition(end);
  Vector3 up = Object()->ToWorld({0, PathHeight}) - Object()->Position();
  std::vector<Ref<SceneObject>> points = _cubePath->Object()->Children();
  for (std::size_t i = 1; i + 1 < points.size(); ++i) {
    float way = static_cast<float>(i) / static_cast<float>(points.size() - 1);
    points[i]->SetPosition(start + (end - start) * way + up);
  }
}

Ref<Tween::TweenController> CakePayment::MakeCube() {
  Ref<SceneObject> cube = Templates::Make(_cubeTemplate, Object());
  _cubes.push_back(cube);
  cube->SetPosition(_cubeStartTransform->Position());
  Ref<Tween::TweenController> flight = cube->Get<Tween::TweenController>();
  flight->OverrideMoveTarget(_cubePath, nullptr, {});
  return flight;
}

void CakePayment::Pay(int price, int balance, const Ref<SceneObject>& counter,
                      const Ref<Text>& amount, std::function<void()> onEnd) {
  int cubes = (price + _tweenOnePortionCount - 1) / _tweenOnePortionCount;
  if (cubes <= 0) return onEnd();
  OnDeactivated();
  ShapePath(counter);
  for (int i = 0; i < cubes; ++i) {
    bool isLast = i == cubes - 1;
    int spent = isLast ? price : price / cubes * (i + 1);
    auto leaves = BindActive([=] { amount->SetText(ToText(balance - spent)); });
    auto lands = BindActive([=, this] {
      _buttonTweenController->SetTextComponent(ToText(price - spent));
      if (isLast) _buttonTweenController->Play(0);
    });
    MakeCube()->Play("Enter", true, leaves, lands, isLast ? onEnd : nullptr,
                     _cubeMultiDelay * static_cast<float>(i));
  }
}
