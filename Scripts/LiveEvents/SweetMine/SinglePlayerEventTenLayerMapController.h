#pragma once

#include <functional>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Math/Curve.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Events.h"

class Animator;
class BoxCollider;
class CharacterMover;
class VirtualCamera;
struct DialogSequenceEvent;
struct Finger;
struct MapSceneLoadedEvent;
struct PlayerInventoryUpdatedEvent;
struct PlayerLivesUpdatedEvent;
struct TenLayerEventLivesRefilledEvent;
struct TenLayerMapAnimationEvent;
struct TransitionScreenOutEvent;
struct UIOrientationChangedEvent;

/// The scene of the Sweet Mine. Shows how deep the player is, and the result of the last level. The
/// lift with Kit and Vez stays in place; the shaft moves behind it, by a floor for each won level.
class SinglePlayerEventTenLayerMapController : public Component {
  FIELDS(Component, _characterMovers, _milestoneAnimators, _background, _portraitCamera,
         _landscapeCamera, _cameraTarget, _boundsCollider, _moveTime, _exitSpeed, _presentationTime,
         _restartSequence, MoveCurve, ExitCurve, GenericCurve, _lanternFX, _mineExitFX,
         _floorHeight, _groundHeight)

 protected:
  void OnCreated() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  // Events (SinglePlayerEventTenLayerMapController.cpp)

  void OnLoadFirstTime();
  void OnMapSceneLoaded(const MapSceneLoadedEvent& event);
  /// Runs the action once the transition screen is gone. Replaces one that still waits.
  void WhenSeen(std::function<void()> action);
  void OnTransitionScreenOut(const TransitionScreenOutEvent& event);
  Task<> ProceedOnMapSceneLoadedActivities();
  Task<> CheckForUnclaimedMilestones();
  void PlayEnd();
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent& event);
  Task<> ShowLostLevel(bool hasFallen);
  void OfferLanterns();
  void SetSad(bool isSad);
  void Console();

  void OnLanternsRefilled(const TenLayerEventLivesRefilledEvent& event);
  void OnLivesUpdated(const PlayerLivesUpdatedEvent& event);
  Task<> RestartWhenFree();
  void Restart();

  // The lift (MineShaft.cpp)

  float HeightOfFloor() const;
  void StandOnFloor();
  Task<> MoveElevatorDown();
  Task<> ResetElevator();
  bool IsAtGround() const;
  void MoveBackgroundTo(float height);
  void UpdateLanternFX(int lit);
  void UpdateMilestoneAnimators();
  Ref<Animator> MilestoneAnimator(int milestoneNumber) const;
  Task<> ShowMilestone(int wonLevels);
  void OnAnimationEvent(const TenLayerMapAnimationEvent& event);

  // The view (MineView.cpp)

  void ShowOrientation();
  void OnOrientationChanged(const UIOrientationChangedEvent& event);
  void OnDialogSequence(const DialogSequenceEvent& event);
  void UpdateBounds();
  bool CanDrag() const;
  void Drag(const Finger& finger);
  Task<> MoveCamera();

  std::vector<Ref<CharacterMover>> _characterMovers;  // Kit and Vez
  std::vector<Ref<Animator>> _milestoneAnimators;     // chests
  Ref<SceneObject> _background;
  Ref<VirtualCamera> _portraitCamera, _landscapeCamera;
  Ref<SceneObject> _cameraTarget;
  Ref<BoxCollider> _boundsCollider;  // how far the view can be dragged
  float _moveTime = 3, _exitSpeed = 10, _presentationTime = 1;
  Asset<Template> _restartSequence;
  Curve MoveCurve, ExitCurve, GenericCurve;
  std::vector<Ref<SceneObject>> _lanternFX;  // one for each won level
  Ref<SceneObject> _mineExitFX;
  float _floorHeight = 2.5f, _groundHeight = -2.75f;

  int _currentLevelProgress = 0;  // won levels, as last shown
  std::function<void()> _onTransitionScreenOutEvent;
  bool _isBusy = false;          // showing the result of a level
  bool _awaitsLanterns = false;  // none were left when the lift last stopped
  bool _isRestarting = false;    // until the lift leaves the ground
  float _lowest = 0, _highest = 0;
  Vector3 _delta;  // the finger's last step
  Task<> _glide;
};
