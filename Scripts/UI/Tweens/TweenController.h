#pragma once

#include <array>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Tweens/TweenData.h"
#include "Scripts/UI/Tweens/TweenPath.h"

namespace Tween {

/// What flies or pops goes at once, with its object.
struct KillTweensEvent : GameEvent {};

/// Plays motions that a template describes as named states. Code picks a state, may send it
/// elsewhere than the template says, and hears of its steps:
///   coin->OverrideMoveTarget(nullptr, counter, {}, "Enter");
///   coin->Play("Enter", true, {}, [=] { CountUp(); });
class TweenController : public Component {
  FIELDS(Component, _spriteRenderer, _image, _rectTransform, _setTextComp, _animator, _playOnStart,
         _doNotKill, _killOnlyIfAlive, _tweenStates)

 public:
  using Callback = std::function<void()>;

  /// A callback that is given replaces the one that is kept. `addDelay` holds back all steps.
  void Play(int stateIndex, bool stopPreviousState = true, Callback preTweenCallback = {},
            Callback postTweenCallback = {}, Callback onDestroyCallback = {}, float addDelay = 0);
  void Play(const std::string& state, bool stopPreviousState = true, Callback preTweenCallback = {},
            Callback postTweenCallback = {}, Callback onDestroyCallback = {}, float addDelay = 0) {
    Play(GetTweenState(state), stopPreviousState, std::move(preTweenCallback),
         std::move(postTweenCallback), std::move(onDestroyCallback), addDelay);
  }
  /// -1 when there is none.
  int GetTweenState(const std::string& state) const;
  /// The motions stay where they are.
  void StopState(int stateIndex, bool stopWatcher, bool callPostTweenCallback);
  bool IsTweening() const { return _isTweening; }
  /// These two take the step that was begun last.
  void Pause() { _currentDesc.Pause(); }
  void Resume() { _currentDesc.Resume(); }

  // Where steps go in place of what the template says, from the state's next start on: a path, or
  // else an object, or else a place. Without a name, in every state.
  void OverrideMoveTarget(const Ref<TweenPath>& path, const Ref<SceneObject>& object,
                          const Vector3& vector, const std::string& tweenDataToOverride = "");
  void OverrideRotateTarget(const Ref<SceneObject>& object, const Vector3& vector,
                            const std::string& tweenDataToOverride = "");
  /// Also for sizes.
  void OverrideScaleTarget(const Ref<SceneObject>& object, const Vector3& vector,
                           const std::string& tweenDataToOverride = "");
  void OverrideCallbacks(Callback preTweenCallback, Callback postTweenCallback,
                         Callback onDestroyCallback);
  void OverrideDestroyOnComplete(bool value) { _destroyOnComplete = value; }

  void SetTextComponent(const std::string& txt);
  void SetImageComponent(const Asset<Sprite>& sprite);

 protected:
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  struct RunningStep {
    Motion motion;
    Callback onEnd;
  };
  struct TargetOverride {
    Ref<TweenPath> path;
    Ref<SceneObject> object;
    Vector3 vector;
    int state = -1;
    bool allStates = false;
  };

  void BeginState(int stateIndex);
  void BeginStep(const TweenStateData& step);
  void SwitchOver(TweenState& state) const;
  void SetOverride(TargetOverride target, std::size_t which, const std::string& state);
  void TakeOverride(TweenStateData& step, int stateIndex) const;
  Task<> WatchState(int stateIndex);
  Task<> Finish(bool waitForParticles);
  void OnKillTweenEvent(const KillTweensEvent& event) { Kill(); }
  void Kill();

  Ref<SpriteRenderer> _spriteRenderer;
  Ref<Image> _image;
  Ref<Rectangle> _rectTransform;
  Ref<Text> _setTextComp;
  Ref<Animator> _animator;
  bool _playOnStart = false, _doNotKill = false, _killOnlyIfAlive = false;
  std::vector<TweenState> _tweenStates;

  std::array<TargetOverride, 3> _targets;  // of moves, rotations and scales
  std::optional<bool> _destroyOnComplete;
  Callback _preTweenCallback, _postTweenCallback, _onDestroyCallback;
  int _currentStateIndex = -1;
  float _addDelay = 0;
  std::vector<Ref<Particles>> _activatedParticleSystems;
  std::vector<RunningStep> _steps;
  Motion _currentDesc;
  bool _isTweening = false, _isAlive = false;
  Task<> _tweenStateComplete;
};

}  // namespace Tween
