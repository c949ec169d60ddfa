#include "Scripts/Map/Camera/PlaceFraming.h"

#include <algorithm>

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(PlaceFraming)

namespace {

/// Keeps a point between two corners. Where they leave no room, `high` counts.
Vector2 Held(Vector2 point, Vector2 low, Vector2 high) {
  return {std::min(std::max(point.x, low.x), high.x), std::min(std::max(point.y, low.y), high.y)};
}

}  // namespace

void PlaceFraming::Show(const Rect& place, const Insets& covered, const Ref<SceneObject>& popup) {
  _place = place;
  _covered = covered;
  _popup = popup;
  Frame();
  Object()->SetActive(true);
}

/// Follows a turned screen; ends with the popup or the land.
void PlaceFraming::Tick() {
  if (_popup && MapGeometryManager::Instance()->MapCamera()->CameraBounds())
    Frame();
  else
    Object()->SetActive(false);
}

void PlaceFraming::Frame() {
  const MapCamera& map = *MapGeometryManager::Instance()->MapCamera();
  Rect land = map.CameraBounds()->Bounds();
  land.y -= _below;
  land.height += _below;
  // What is covered, as shares of the picture.
  const Vector2 screen = GameCanvas::Instance()->Canvas()->ScreenSize();
  const Vector2 low{_covered.left / screen.x, _covered.bottom / screen.y};
  const Vector2 high{_covered.right / screen.x, _covered.top / screen.y};

  // Where the land ends, it is enough to see the middle of the place.
  const Vector2 foot{_place.Center().x, _place.y}, head{foot.x, _place.Top()};
  const float aspect = map.Get<Camera>()->Aspect(), own = _playersView->Size();
  const float needed = _place.height / (1 - low.y - high.y);
  const float clear = std::min({(foot.y - land.y) / low.y, (foot.x - land.x) / low.x / aspect,
                                (land.Right() - foot.x) / high.x / aspect, land.width / aspect});
  const float size = std::min(std::max(own, needed / 2), clear / 2);

  const Vector2 picture = Vector2(aspect, 1) * (size * 2), half = picture / 2;
  const Vector2 before = _playersView->Object()->Position().Flat();
  Vector2 middle = _place.Center() + (before - _place.Center()) * (size / own);
  const float free = picture.x * (1 - low.x - high.x);
  const Vector2 side{std::min(_place.width, free) / 2, 0};
  middle = Held(middle, head + side - half + picture * high, foot - side + half - picture * low);
  middle = Held(middle, land.Low() + half, land.High() - half);
  Get<VirtualCamera>()->SetSize(size);
  Object()->SetPosition(Vector3(middle));
}
