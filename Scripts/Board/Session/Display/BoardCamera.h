#pragma once

#include <vector>

#include "Scripts/App/Core/Singletons.h"

class Camera;
struct UIOrientationChangedEvent;

/// Gives the board's cameras the size that suits the screen. The interface's camera gets it too,
/// so that board and interface share one space.
class BoardCamera : public SceneSingleton<BoardCamera> {
  FIELDS(SceneSingleton<BoardCamera>, _mainCamera, _otherCameras, _leastWidth,
         _threeSeventyFiveAndEightTwelve, _nineByEightteenAndHalf, _nineBySixteen, _tenBySixteen,
         _threeByFour, _fourByThree, _sixteenByTen, _sixteenByNine, _eightteenAndHalfByNine,
         _eightTwelveAndThreeSeventyFive, _nineByTwentyOne, _twentyOneByNine)

 public:
  const Ref<Camera>& MainCamera() const { return _mainCamera; }
  void SetCameraSize();
  /// Brings the camera back to its resting place, after `delay` seconds.
  void CorrectShake(float delay);
  void ShakeCorrection();

 protected:
  void OnCreated() override;
  void OnStarted() override { SetCameraSize(); }
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent&) { SetCameraSize(); }
  float SizeForScreen() const;

  Ref<Camera> _mainCamera;
  std::vector<Ref<Camera>> _otherCameras;
  float _leastWidth = 0;  // in cells, for screens that are narrower than their kind
  float _threeSeventyFiveAndEightTwelve = 9.8f, _nineByEightteenAndHalf = 9.8f;
  float _nineBySixteen = 8.47f, _tenBySixteen = 8.32f, _threeByFour = 8.6f, _fourByThree = 6;
  float _sixteenByTen = 5.15f, _sixteenByNine = 5.15f, _eightteenAndHalfByNine = 5.15f;
  float _eightTwelveAndThreeSeventyFive = 5.15f, _nineByTwentyOne = 11, _twentyOneByNine = 4.78f;

  Ref<Camera> _canvasCamera;
  Vector3 _posStamp;
};
