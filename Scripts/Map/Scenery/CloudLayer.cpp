#include "Scripts/Map/Scenery/CloudLayer.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(CloudLayer)

namespace {

constexpr float DriftSeconds = 2;
constexpr int ShortestWay = 5, LongestWay = 14;  // in world units

}  // namespace

void CloudLayer::OnCreated() {
  for (const Ref<SpriteRenderer>& picture : Object()->GetAllBelow<SpriteRenderer>(true))
    _clouds.push_back({picture, picture->Object()->LocalPosition()});
}

void CloudLayer::Show() {
  _drift.Stop();
  Place(0);
  Object()->SetActive(true);
}

void CloudLayer::Hide() {
  _drift.Stop();
  Object()->SetActive(false);
}

void CloudLayer::DriftApart() {
  if (!Object()->IsActive()) return Hide();
  for (Cloud& cloud : _clouds) {
    bool isToTheRight = Chance::Share() >= 0.5f;
    float way = static_cast<float>(Chance::Range(ShortestWay, LongestWay + 1));
    cloud.way = isToTheRight ? way : -way;
  }
  _drift = Motions::Number(Object(), 0, 1, DriftSeconds, [this](float share) { Place(share); });
  _drift.OnEnd([this] { Hide(); });
}

/// The clouds fade in the second half of their way.
void CloudLayer::Place(float drifted) {
  float alpha = std::min(1.0f, 2 - 2 * drifted);
  for (const Cloud& cloud : _clouds) {
    cloud.picture->Object()->SetLocalPosition(cloud.home + Vector3(cloud.way * drifted, 0, 0));
    cloud.picture->SetAlpha(alpha);
  }
}
