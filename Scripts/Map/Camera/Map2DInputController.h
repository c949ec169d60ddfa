#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Input/Touch.h"
#include "Engine/Scene/SceneObject.h"

class CharacterMover;
class Collider;
class CustomPropGroup;
class MapCamera;

/// Handles fingers on the map: taps, holds, drags and pinches.
class Map2DInputController : public Component {
  FIELDS(Component, _mapCamera, _inputSpeedModifier, _holdMovementThreshold, _pinchDampening,
         _collisionMask, _tapMiss, _tapHit)

 public:
  /// Shows a ring that fills while the finger rests.
  void AddItemSelectTimer(Vector2 screenPosition);

 protected:
  void Tick() override;
  void OnAppPause(bool paused) override;

 private:
  /// What can be chosen where a finger rests: the look of a place, or a character's outfit.
  struct Choice {
    Ref<CustomPropGroup> group;
    Ref<CharacterMover> character;
    explicit operator bool() const { return group || character; }
  };

  void FollowTouch(const std::vector<Finger>& fingers);
  void EndHold();
  void OnUserFingerUp(const Finger& finger);
  void OnUserFingerTap(const Finger& finger);
  void OnUserHeldDown(const Finger& finger);
  void OnUserGesture(const std::vector<Finger>& fingers);
  void Touch(const Collider& hit);
  void Drag(const Finger& finger);
  void FollowWheel();
  void Open(const Choice& choice);

  Vector3 WorldPoint(Vector2 screen) const;
  Ref<Collider> Hit(Vector2 screen) const;
  bool StartedOverInterface(const Finger& finger) const;
  Choice ChoiceAt(Vector2 screen) const;

  Ref<MapCamera> _mapCamera;
  float _inputSpeedModifier = 0.15f;  // ratio of the view's speed to the finger's
  float _holdMovementThreshold = 10;  // beyond it a hold is a drag
  float _pinchDampening = 1;          // below 1 after a pinch, so that the last finger drags softly
  std::vector<std::string> _collisionMask;
  Asset<Template> _tapMiss, _tapHit;

  bool _mayHold = false;  // until the fingers have dragged or pinched
  Vector2 _fingerTotalScaledDelta;
  Vector3 _worldDelta;  // the last step of a drag
  bool _itemTimerActive = false, _itemSelected = false;
  float _wheelSpread = 1;  // the wheel's zoom that the view has not followed yet
};
