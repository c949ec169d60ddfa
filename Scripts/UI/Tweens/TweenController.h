#pragma once

#include <array>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Tweens/TweenData.h"
#include "Scripts/UI/Tweens/TweenPath.h"

namespace Tween {

/// Ends all tweens at once. Most controllers then destroy their objects.
struct KillTweensEvent : GameEvent {};

/// Plays motions that a template describes as named states. Code picks a state, can send it
/// elsewhere than the template says, and gets callbacks for its steps:
///   coin->OverrideMoveTarget(nullptr, counter, {}, "Enter");
///   coin->Play("Enter", true, {}, [=] { CountUp(); });
class TweenController : public Component {
  FIELDS(Component, _spriteRenderer, _image, _rectTransform, _setTextComp, _animator, _playOnStart,
         _doNotKill, _killOnlyIfAlive, _tweenStates)

 public:
  using Callback = std::function<void()>;

  /// Each given callback replaces the one from before. `addDelay` delays all steps.
  void Play(int stateIndex, bool stopPreviousState = true, Callback preTweenCallback = {},
            Callback postTweenCallback = {}, Callback onDestroyCallback = {}, float addDelay = 0);
  void Play(const std::string& state, bool stopPreviousState = true, Callback preTweenCallback = {},
            Callback postTweenCallback = {}, Callback onDestroyCallback = {}, float addDelay = 0) {
    Play(GetTweenState(state), stopPreviousState, std::move(preTweenCallback),
         std::move(postTweenCallback), std::move(onDestroyCallback), addDelay);
  }
  /// -1 if there is none.
  int GetTweenState(const std::string& state) const;
  /// The object stays where it is.
  void StopState(int stateIndex, bool stopWatcher, bool callPostTweenCallback);
  bool IsTweening() const { return _isTweening; }
  /// `Pause` and `Resume` affect the step that began last.
  void Pause() { _currentDesc.Pause(); }
  void Resume() { _currentDesc.Resume(); }

  // Overrides replace the template's targets, from the state's next start on. The first that is
  // given counts: a path, an object or a vector. Without a name, they hold for all states.
  void OverrideMoveTarget(const Ref<TweenPath>& path, const Ref<SceneObject>& object,
                          const Vector3& vector, const std::string& tweenDataToOverride = "");
  void OverrideRotateTarget(const Ref<SceneObject>& object, const Vector3& vector,
                            const std::string& tweenDataToOverride = "");
  /// Also replaces the targets of sizes.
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
