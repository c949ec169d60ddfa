#include "Scripts/Map/Scenery/Breeze.h"

#include <cmath>
#include <numbers>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Time/Clock.h"

REGISTER(Breeze)

void Breeze::OnStarted() {
  for (const Ref<SceneObject>& thing : Object()->Children()) {
    for (const Ref<SceneObject>& part : thing->Children()) {
      if (part->Tag() == "Sways") _trees.push_back(part);
    }
  }
}

/// Gusts come from the left, and bend one tree after another.
void Breeze::Tick() {
  constexpr float TreeSize = 4, Turn = 2 * std::numbers::pi_v<float>;
  Ref<Camera> camera = Camera::Main();
  if (!camera) return;
  Rect view = camera->View().Grown(TreeSize);
  auto now = static_cast<float>(std::fmod(Clock::Now(), _seconds * 60));
  for (const Ref<SceneObject>& tree : _trees) {
    if (!tree || !view.Contains(tree->Position().Flat())) continue;
    float gust = Turn * (now / _seconds - tree->Position().x / 12);
    float bend = std::sin(gust) + 0.4f * std::sin(gust * 2.3f + tree->Position().y);
    tree->SetLocalRotation(Quaternion::Euler(0, 0, -_degrees * bend));
  }
}
