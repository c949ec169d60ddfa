#include "Scripts/Map/Camera/MapCamera.h"

#include <algorithm>
#include <cmath>

#include "Engine/Cameras/CameraConfiner.h"
#include "Engine/Cameras/CameraDirector.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Collider.h"
#include "Engine/Input/Touch.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Map/Camera/PlaceFraming.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(MapCamera)

constexpr float OpeningSeconds = 0.35f, SpringSeconds = 0.15f;

void MapCamera::OnCreated() {
  _defaultZoom = zoom;
  _defaultPortraitZoom = zoomPortrait;
  virtualCamera->SetSize(zoom);
  SetZoomLimits();
  ResetOrthographicSize(OpeningSeconds);
  if (cameraBoundsCollider) SetNewCameraBounds(cameraBoundsCollider);
  Events::AddListener(this, &MapCamera::OnScreenOrientationChange);
}

bool MapCamera::IsPortrait() {
  return GameCanvas::Exists() && !GameCanvas::Instance()->IsLandscape();
}

// Zoom.

void MapCamera::SetZoom(float size) {
  _zooming.Stop();
  zoom = size;
  virtualCamera->SetSize(size);
}

void MapCamera::TweenSize(float size, float time, Easing easing) {
  _zooming.Stop();
  zoom = size;
  _zooming = Motions::Number(Object(), virtualCamera->Size(), size, time, [this](float now) {
               virtualCamera->SetSize(now);
             }).Ease(easing);
}

void MapCamera::SetZoomLimits() {
  _isPortrait = IsPortrait();
  _zoomMin = _isPortrait ? zoomMinPortrait : zoomMin;
  _zoomMax = _isPortrait ? zoomMaxPortrait : zoomMax;
  _zoomLowerLimit = _zoomMin + zoomBuffer;
  _zoomUpperLimit = _zoomMax - zoomBuffer;
}

float MapCamera::GetDefaultZoom() const {
  return IsPortrait() ? _defaultPortraitZoom : _defaultZoom;
}

void MapCamera::ResetOrthographicSize(float time) {
  _glide.Stop();
  if (time > 0)
    TweenSize(GetDefaultZoom(), time, Easing::InOutQuad);
  else
    SetZoom(GetDefaultZoom());
}

void MapCamera::ZoomCamera(float zoomMultiplier) {
  float target = std::clamp(zoom * zoomMultiplier, _zoomMin, _zoomMax);
  SetZoom(Lerp(zoom, target, 1 - std::exp(-zoomDampening * Clock::Delta())));
}

void MapCamera::LimitCameraZoom() {
  float size = virtualCamera->Size();
  float limited = std::clamp(size, _zoomLowerLimit, _zoomUpperLimit);
  if (limited != size) TweenSize(limited, SpringSeconds, Easing::OutQuad);
}

void MapCamera::OnScreenOrientationChange(const UIOrientationChangedEvent& event) {
  CenterTarget();
  bool hasTurned = _isPortrait != IsPortrait();
  SetZoomLimits();
  // What filled the old screen from side to side fills the new one from top to bottom.
  if (hasTurned) SetZoom(virtualCamera->Size() / event.NewAbsoulteRatio);
  LimitCameraZoom();
}

// Place.

Vector3 MapCamera::ClampPosition(const Vector3& position) const {
  return {std::clamp(position.x, _bounds.x, _bounds.Right()),
          std::clamp(position.y, _bounds.y, _bounds.Top())};
}

void MapCamera::MoveCameraTarget(const Vector3& delta) {
  cameraTarget->SetPosition(ClampPosition(Object()->Position() - delta));
}

void MapCamera::TranslateCameraTarget(const Vector3& worldDelta) {
  _glide.Stop();
  _glide = StartRoutine(&MapCamera::TranslateCamera, worldDelta);
}

SwipeMomentum MapCamera::MomentumOf(const Vector3& worldDelta) const {
  float start = std::clamp(worldDelta.Length() * swipeDampening, minSpeed, maxSpeed);
  return {start, start, swipeFalloff, speedMultiplier, falloffCurve};
}

Task<> MapCamera::TranslateCamera(Vector3 worldDelta) {
  for (SwipeMomentum swipe = MomentumOf(worldDelta); !swipe.IsOver(); co_await NextFrame()) {
    Vector3 place = cameraTarget->Position();
    if (std::ranges::all_of(Input::Fingers(), &Finger::left)) place -= worldDelta * swipe.Share();
    swipe.Spend(Clock::Delta());
    if (place.x > _bounds.Right() || place.x < _bounds.x) {
      worldDelta.x = 0;
      swipe.falloff *= 2;
    }
    if (place.y > _bounds.Top() || place.y < _bounds.y) {
      worldDelta.y = 0;
      swipe.falloff *= 2;
    }
    cameraTarget->SetPosition(ClampPosition(place));
  }
}

void MapCamera::CenterOnCharacter() {
  if (!CharacterManager::Exists()) return;
  if (Ref<CharacterMover> character = CharacterManager::Instance()->MainCharacter())
    cameraTarget->SetPosition(character->Object()->Position());
}

void MapCamera::CenterTarget() {
  if (vCamConfiner->HasDisplaced())
    cameraTarget->SetPosition(virtualCamera->Object()->Position().Flat());
}

void MapCamera::MatchCinematicTarget() { MatchCinematicTarget(Object()->Position()); }

void MapCamera::MatchCinematicTarget(const Vector3& position) {
  SetZoom(Get<Camera>()->Size());
  cameraTarget->SetPosition(position.Flat());
}

void MapCamera::SetNewCameraBounds(const Ref<BoxCollider>& collider) {
  cameraBoundsCollider = collider;
  vCamConfiner->SetBounds(collider);
  _bounds = collider->Bounds();
}

bool MapCamera::IsPointInsideCameraShot(const Vector3& position) const {
  constexpr float Rounding = 1e-5f;
  Vector2 point = Get<Camera>()->WorldToViewport(position) - Vector2(0.5f, 0.5f);
  return std::max(std::abs(point.x), std::abs(point.y)) <= 0.5f + Rounding;
}

void MapCamera::CutToOtherView() {
  Ref<MapCamera> view =
      MapGeometryManager::Exists() ? MapGeometryManager::Instance()->MapCamera() : nullptr;
  if (Ref<CameraDirector> director = view ? view->Get<CameraDirector>() : nullptr) director->Cut();
}
