#include "Engine/Cameras/CameraDirector.h"

#include <algorithm>

#include "Engine/Cameras/CameraNoise.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Time/Clock.h"

REGISTER(CameraDirector)

void CameraDirector::LateTick() {
  Ref<VirtualCamera> live = VirtualCamera::Live();
  Ref<Camera> camera = Get<Camera>();
  if (!live || !camera) return;
  Vector3 place = Object()->Position();
  if (!_isShowing || live != _live) {
    _blendLeft = std::exchange(_isShowing, true) ? _blendSeconds : 0;
    _from = {place.Flat(), camera->Size()};
    live->Cut();
    _live = live;
  }
  Shot shot = Blended(live->Take(camera->Aspect()));
  // Set only if it changes, because other code takes this for a move of the camera.
  if (place.Flat() != shot.middle) Object()->SetPosition(Vector3(shot.middle, place.z));
  if (camera->Size() != shot.size) camera->SetSize(shot.size);
  Ref<CameraNoise> noise = live->Get<CameraNoise>();
  camera->SetNoise(noise ? noise->Offset() : Vector2());
}

Shot CameraDirector::Blended(const Shot& shot) {
  if (_blendLeft <= 0) return shot;
  _blendLeft = std::max(0.f, _blendLeft - Clock::Delta());
  float way = Ease(_blendEasing, 1 - _blendLeft / _blendSeconds);
  return {Lerp(_from.middle, shot.middle, way), Lerp(_from.size, shot.size, way)};
}
