#include <algorithm>

#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Time/Clock.h"

/// Lights up for as long as its key is down.
class KeyLight : public Component {
  FIELDS(Component, _key, _light)

 protected:
  void Tick() override { _light->SetActive(Input::IsKeyDown(_key)); }

 private:
  std::string _key;
  Ref<SceneObject> _light;
};
REGISTER(KeyLight)

/// A figure that walks while an arrow key is held, and cheers when the space bar is pressed.
class KeyWalker : public Component {
  FIELDS(Component, _reach, _speed)

 protected:
  void Tick() override {
    Turn(Input::IsKeyDown("Right") - Input::IsKeyDown("Left"));
    Vector3 place = Object()->LocalPosition();
    place.x += static_cast<float>(_way) * _speed * Clock::Delta();
    place.x = std::clamp(place.x, -_reach, _reach);
    Object()->SetLocalPosition(place);
    if (Input::WasKeyPressed("Space") && _way == 0) Cheer();
  }

 private:
  void Turn(int way) {
    if (way == std::exchange(_way, way)) return;
    Get<Figure>()->SetDirection(way ? Vector2(static_cast<float>(way), 0) : Vector2(0, -1));
    Get<Figure>()->Play(way ? "walk" : "idle", true);
  }
  void Cheer() {
    Get<Figure>()->Play("cheer", false);
    Get<Figure>()->Queue("idle", true);
  }

  float _reach = 300, _speed = 300;
  int _way = 0;  // -1 left, 1 right
};
REGISTER(KeyWalker)
