#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Math/Curve.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Map/Camera/SwipeMomentum.h"
#include "Scripts/UI/Framework/GameCanvas.h"

class BoxCollider;
class CameraConfiner;
class PlaceFraming;
class VirtualCamera;

/// The player's view of the map, which is dragged and zoomed within the map's bounds. Belongs on
/// the camera's object. A zoom is half of the height that is seen.
class MapCamera : public Component {
  FIELDS(Component, virtualCamera, cameraTarget, cameraBoundsCollider, vCamConfiner, placeView,
         zoom, zoomPortrait, zoomMin, zoomMinPortrait, zoomMax, zoomMaxPortrait, zoomBuffer,
         zoomDampening, speedMultiplier, swipeDampening, swipeFalloff, falloffCurve, maxSpeed,
         minSpeed)

 public:
  // Zoom

  /// Returns to the zoom with which the map opens.
  void ResetOrthographicSize(float time);
  void ZoomToMin() { SetZoom(_zoomLowerLimit); }
  void ZoomToMax() { SetZoom(_zoomUpperLimit); }
  /// One frame of a pinch, which may go a little beyond the limits.
  void ZoomCamera(float zoomMultiplier);
  /// Springs back within the limits.
  void LimitCameraZoom();
  float ZoomLowerLimit() const { return _zoomLowerLimit; }
  float ZoomUpperLimit() const { return _zoomUpperLimit; }
  float GetDefaultZoom() const;

  // Place

  void MoveCameraTarget(const Vector3& delta);
  /// Glides on after a flick. `worldDelta` is its last step.
  void TranslateCameraTarget(const Vector3& worldDelta);
  SwipeMomentum MomentumOf(const Vector3& worldDelta) const;
  /// Looks at the main character, if there is one.
  void CenterOnCharacter();
  /// Brings the target back to where the view can reach it.
  void CenterTarget();
  /// Goes on from the shot that another camera shows.
  void MatchCinematicTarget();
  void MatchCinematicTarget(const Vector3& position);
  void SetNewCameraBounds(const Ref<BoxCollider>& collider);
  const Ref<BoxCollider>& CameraBounds() const { return cameraBoundsCollider; }
  /// Shows one place while a popup is open.
  const Ref<PlaceFraming>& PlaceView() const { return placeView; }
  bool IsPointInsideCameraShot(const Vector3& position) const;
  /// Skips the flight to the new view, because the scenes of events are far from the map.
  static void CutToOtherView();

 protected:
  void OnCreated() override;

 private:
  static bool IsPortrait();
  void SetZoom(float size);
  void TweenSize(float size, float time, Easing easing);
  void SetZoomLimits();
  void OnScreenOrientationChange(const UIOrientationChangedEvent& event);
  Task<> TranslateCamera(Vector3 worldDelta);
  Vector3 ClampPosition(const Vector3& position) const;

  Ref<VirtualCamera> virtualCamera;  // its size is the map's zoom
  Ref<SceneObject> cameraTarget;     // `virtualCamera` follows it
  Ref<BoxCollider> cameraBoundsCollider;
  Ref<CameraConfiner> vCamConfiner;
  Ref<PlaceFraming> placeView;

  float zoom = 4, zoomPortrait = 8;  // at the start; later `zoom` is the target of a running zoom
  float zoomMin = 4, zoomMinPortrait = 8, zoomMax = 8, zoomMaxPortrait = 11;
  float zoomBuffer = 0.5f;        // how far a pinch may go beyond the limits
  float zoomDampening = 10;       // share of a pinch that is followed, per second
  float speedMultiplier = 3.75f;  // ratio of a glide's first step to the finger's last one
  float swipeDampening = 0.05f;   // ratio of a glide's length to that step
  float swipeFalloff = 1.5f;
  Curve falloffCurve;  // the pace, by the share of the speed that is left
  float maxSpeed = 1.25f, minSpeed = 0.5f;

  Rect _bounds;
  bool _isPortrait = false;
  float _defaultZoom = 0, _defaultPortraitZoom = 0;
  float _zoomMin = 0, _zoomMax = 0, _zoomLowerLimit = 0, _zoomUpperLimit = 0;
  Motion _zooming;
  Task<> _glide;
};
