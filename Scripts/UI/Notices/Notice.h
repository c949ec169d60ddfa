#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CanvasGroup;

/// Base of the small buttons at the map's edges that announce something to open. Templates extend
/// "MapNotice". A notice comes out once, and is destroyed when it has gone in again.
class Notice : public ComponentController {
 public:
  INNER_ENUM(NoticeComponentState, Collapsed, Expanded)
  INNER_ENUM(SidePreference, Left, Right)
  FIELDS(ComponentController, _side, _priority, _particleSystems, _rootTransform, _canvasGroup,
         _hasTimer, _animator)
  METHODS(OnCancel)

 public:
  /// The last state in which the notice came to rest.
  NoticeComponentState NoticeState() const { return _noticeState; }
  SidePreference Side() const { return _side; }
  /// Notices with smaller numbers stand higher.
  int Priority() const { return _priority; }
  /// The object that is placed into the column.
  Ref<SceneObject> RootTransform() const { return _rootTransform ? _rootTransform : Object(); }
  bool HasTimer() const { return _hasTimer; }
  bool Active() const { return _active; }
  /// The end of what is announced, in milliseconds since 1970.
  const std::optional<std::int64_t>& EndTime() const { return _endTime; }
  void SetEndTime(std::optional<std::int64_t> endTime) { _endTime = endTime; }
  /// By end time; a notice without one comes first.
  virtual int CompareTo(const Notice& other) const;

  virtual void DelayedEnter();
  virtual void Enter();
  /// Destroys a notice at once if it is not visible.
  void DelayedExit();
  virtual void Exit();
  void OnCancel() { Exit(); }
  void SetInteractable(bool isInteractable);

  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& state, Animator& animator) override;

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  virtual void EnableParticles();
  virtual void DisableParticles();
  virtual void StartTimer() {}
  virtual void StopTimer() {}

  SidePreference _side = SidePreference::Left;
  int _priority = 0;
  Ref<Animator> _animator;
  std::function<void()> _callback;  // called when the notice has come out, and when it has gone in

 private:
  bool IsAnimated() const;
  bool IsOut() const;
  void BeginToLeave();
  void EndMovement();
  Task<> AfterDelay(void (Notice::*move)());

  std::vector<Ref<Particles>> _particleSystems;
  Ref<SceneObject> _rootTransform;
  Ref<CanvasGroup> _canvasGroup;
  bool _hasTimer = false;

  NoticeComponentState _noticeState = NoticeComponentState::Collapsed;
  std::optional<std::int64_t> _endTime;
  bool _active = false, _isLeaving = false;
};
