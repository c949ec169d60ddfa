#include "Scripts/CakeDecorator/Kitchen/CakeFraming.h"

#include <algorithm>

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/World.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(CakeWindow)
REGISTER(CakeFraming)

Rect CakeWindow::OnScreen() {
  Ref<CakeWindow> window = World::FindAny<CakeWindow>();
  Ref<Canvas> canvas = window ? Canvas::Of(*window->Object()) : nullptr;
  if (!canvas || !canvas->GetCamera()) return {0, 0, 1, 1};
  auto corners = window->Get<Rectangle>()->WorldCorners();
  return Rect::Between(canvas->GetCamera()->WorldToViewport(corners[0]),
                       canvas->GetCamera()->WorldToViewport(corners[2]));
}

void CakeFraming::OnActivated() { MapCamera::CutToOtherView(); }

void CakeFraming::OnDeactivated() { MapCamera::CutToOtherView(); }

void CakeFraming::Frame() {
  if (!MapGeometryManager::Exists()) return;
  float aspect = MapGeometryManager::Instance()->MapCamera()->Get<Camera>()->Aspect();
  Rect window = CakeWindow::OnScreen();
  if (window.width <= 0 || window.height <= 0) return;

  float floor = _floor->Position().y, ceiling = _ceiling->Position().y;
  float height = std::min(ceiling - floor, std::max(_minimumSize * 2 / window.height,
                                                    _halfWidth * 2 / (window.width * aspect)));
  Vector2 cake = _foot->Position().Flat() + Vector2(0, _minimumSize);
  Vector2 middle =
      cake - (window.Center() - Vector2(0.5f, 0.5f)) * Vector2(height * aspect, height);
  middle.y = std::clamp(middle.y, floor + height / 2, ceiling - height / 2);
  _middle->SetPosition(Vector3(middle, _middle->Position().z));
  Get<VirtualCamera>()->SetSize(height / 2);
}
