#include "Scripts/Board/Session/Display/BoardCamera.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ScreenKind.h"

REGISTER(BoardCamera)

void BoardCamera::OnCreated() {
  Events::AddListener(this, &BoardCamera::OnOrientationChanged);
  // A window can also change its shape without a new orientation.
  Device::ScreenChanged().Add(Bind([this] { SetCameraSize(); }));
  _posStamp = Object()->Position();
  if (GameCanvas::Exists()) _canvasCamera = GameCanvas::Instance()->Canvas()->GetCamera();
}

void BoardCamera::OnActivated() {
  if (!_canvasCamera) return;
  Vector3 place = _canvasCamera->Object()->Position();
  _canvasCamera->Object()->SetPosition({place.x, _mainCamera->Object()->Position().y, place.z});
}

void BoardCamera::OnDeactivated() {
  if (!_canvasCamera) return;
  _canvasCamera->Object()->SetPosition({0, 0, _canvasCamera->Object()->Position().z});
}

float BoardCamera::SizeForScreen() const {
  // In the order of `AspectRatio`'s numbers.
  const float sizes[] = {_threeSeventyFiveAndEightTwelve,
                         _nineByEightteenAndHalf,
                         _nineBySixteen,
                         _tenBySixteen,
                         _threeByFour,
                         _fourByThree,
                         _sixteenByTen,
                         _sixteenByNine,
                         _eightteenAndHalfByNine,
                         _eightTwelveAndThreeSeventyFive,
                         _nineByTwentyOne,
                         _twentyOneByNine};
  Vector2 screen = Device::ScreenSize();
  return std::max(
      sizes[static_cast<int>(GameCanvas::Instance()->Ratio())] * ScreenKind::Surplus().y,
      _leastWidth / 2 * screen.y / screen.x);
}

void BoardCamera::SetCameraSize() {
  if (!_canvasCamera) return;
  float size = SizeForScreen();
  // The interface is drawn in two passes, the second by a camera below the first.
  for (const auto& camera : _canvasCamera->Object()->GetAllBelow<Camera>()) camera->SetSize(size);
  _mainCamera->SetSize(size);
  for (const Ref<Camera>& camera : _otherCameras) camera->SetSize(size);
}

void BoardCamera::CorrectShake(float delay) {
  Motions::After(Object(), delay, [this] { ShakeCorrection(); });
}

void BoardCamera::ShakeCorrection() {
  Motions::MoveTo(Object(), _posStamp, 0.5f).Ease(Easing::InOutElastic);
}
