#include "Scripts/UI/Tweens/TweenController.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/DebugLog.h"

namespace Tween {

REGISTER(TweenController)

void TweenController::OnStarted() {
  if (!_doNotKill) Events::AddListener(this, &TweenController::OnKillTweenEvent);
  if (_playOnStart) Play(0);
}

void TweenController::OnDestroyed() {
  if (_isTweening) StopState(_currentStateIndex, true, false);
}

int TweenController::GetTweenState(const std::string& state) const {
  auto found = std::ranges::find(_tweenStates, state, &TweenState::Name);
  return found == _tweenStates.end() ? -1 : static_cast<int>(found - _tweenStates.begin());
}

// States.

void TweenController::Play(int stateIndex, bool stopPreviousState, Callback preTweenCallback,
                           Callback postTweenCallback, Callback onDestroyCallback, float addDelay) {
  if (stateIndex < 0 || stateIndex >= static_cast<int>(_tweenStates.size())) {
    return DebugLog::LogWarning(
        Format("Warning: Play called on undefined stateIndex: {0}", stateIndex));
  }
  if (stopPreviousState && stateIndex != _currentStateIndex)
    StopState(_currentStateIndex, true, true);
  _addDelay = addDelay;
  OverrideCallbacks(std::move(preTweenCallback), std::move(postTweenCallback),
                    std::move(onDestroyCallback));
  BeginState(stateIndex);
  _currentStateIndex = stateIndex;
}

void TweenController::BeginState(int stateIndex) {
  TweenState& state = _tweenStates[stateIndex];
  _isAlive = _isTweening = true;
  if (_spriteRenderer) _spriteRenderer->SetOrder(_spriteRenderer->Order() + state.SortOrderOffset);
  if (_animator && !state.AnimTrigger.empty()) _animator->SetTrigger(state.AnimTrigger);
  SwitchOver(state);
  for (const Ref<Particles>& effect : state.StateFX) {
    if (!effect) continue;
    effect->Play();
    _activatedParticleSystems.push_back(effect);
  }
  std::erase_if(_steps, [](const RunningStep& step) { return !step.motion.IsRunning(); });
  for (TweenStateData& step : state.TweenData) {
    TakeOverride(step, stateIndex);
    BeginStep(step);
  }
  _tweenStateComplete.Stop();
  if (Object()->IsActive())
    _tweenStateComplete = StartRoutine(&TweenController::WatchState, stateIndex);
}

void TweenController::BeginStep(const TweenStateData& step) {
  float delay = _addDelay + step.Time.x;
  _currentDesc = Begin(step, Object(), _rectTransform ? _rectTransform->Object() : nullptr);
  _currentDesc.Delay(delay);
  if (_preTweenCallback && step.PreTweenCallback) Timers::After(delay, Bind(_preTweenCallback));
  Callback onEnd = step.PostTweenCallback ? _postTweenCallback : Callback();
  if (onEnd) _currentDesc.OnEnd(onEnd);
  _steps.push_back({_currentDesc, std::move(onEnd)});
}

void TweenController::SwitchOver(TweenState& state) const {
  for (const Ref<SceneObject>& object : state.ToggleObjects) {
    if (object) object->SetActive(!object->IsOn());
  }
  for (const Ref<Image>& image : state.ToggleImages) {
    if (image) image->SetEnabled(!image->IsEnabled());
  }
}

void TweenController::StopState(int stateIndex, bool stopWatcher, bool callPostTweenCallback) {
  if (stateIndex < 0 || stateIndex >= static_cast<int>(_tweenStates.size())) return;
  if (stopWatcher && _isAlive) _tweenStateComplete.Stop();
  std::vector<RunningStep> stopped = _steps;
  std::erase_if(stopped, [](const RunningStep& step) { return !step.motion.IsRunning(); });
  Motions::StopAllOf(Object());
  _isTweening = false;
  TweenState& state = _tweenStates[stateIndex];
  for (const Ref<Particles>& effect : state.StateFX) {
    if (effect && !effect->Loops()) effect->Stop();
  }
  SwitchOver(state);
  if (!callPostTweenCallback) return;
  for (const RunningStep& step : stopped) {
    if (step.onEnd && !step.motion.IsRunning()) step.onEnd();
  }
}

/// Decides what follows when all motions have ended.
Task<> TweenController::WatchState(int stateIndex) {
  co_await Until([this] { return !Motions::AnyOf(Object()); });
  const TweenState& state = _tweenStates[stateIndex];
  bool waitForParticles = !state.DontWaitForParticles;
  if (state.StopOnComplete) StopState(stateIndex, false, true);
  if (state.PlayNextState && stateIndex + 1 < static_cast<int>(_tweenStates.size())) {
    Play(stateIndex + 1, state.StopOnComplete);
  } else if (_destroyOnComplete.value_or(state.DestroyOnComplete)) {
    co_await Finish(waitForParticles);
  }
}

Task<> TweenController::Finish(bool waitForParticles) {
  for (const Ref<Particles>& effect : _activatedParticleSystems) {
    if (effect) effect->Stop();
  }
  if (waitForParticles) {
    co_await NextFrame();
    co_await Until([this] {
      return std::ranges::none_of(_activatedParticleSystems,
                                  [](auto& effect) { return effect && effect->IsAlive(); });
    });
  }
  if (Callback call = std::exchange(_onDestroyCallback, nullptr)) call();
  Kill();
}

void TweenController::Kill() {
  if (_doNotKill || (_killOnlyIfAlive && !_isAlive)) return;
  _tweenStateComplete.Stop();
  Object()->SetActive(false);
  Object()->Destroy();
}

// Overrides.

void TweenController::OverrideMoveTarget(const Ref<TweenPath>& path, const Ref<SceneObject>& object,
                                         const Vector3& vector, const std::string& state) {
  SetOverride({path, object, vector}, 0, state);
}
void TweenController::OverrideRotateTarget(const Ref<SceneObject>& object, const Vector3& vector,
                                           const std::string& state) {
  SetOverride({nullptr, object, vector}, 1, state);
}
void TweenController::OverrideScaleTarget(const Ref<SceneObject>& object, const Vector3& vector,
                                          const std::string& state) {
  SetOverride({nullptr, object, vector}, 2, state);
}

void TweenController::SetOverride(TargetOverride target, std::size_t which,
                                  const std::string& state) {
  target.allStates = _targets[which].allStates || state.empty();
  target.state = state.empty() ? _targets[which].state : GetTweenState(state);
  _targets[which] = target;
}

void TweenController::TakeOverride(TweenStateData& step, int stateIndex) const {
  using enum TweenStateData::TweenTypeEnum;
  struct Rule {
    int which;  // of the targets
    bool inWorldOnly;
    bool alongPath;
  };
  static constexpr Rule rules[] = {{0, true, true},   {1, true, false},  {2, false, false},
                                   {0, false, false}, {1, false, false}, {2, false, false},
                                   {2, false, false}};
  if (step.TweenType == Alpha) return;
  const Rule& rule = rules[static_cast<int>(step.TweenType)];
  const TargetOverride& target = _targets[rule.which];
  if (!target.allStates && target.state != stateIndex) return;
  if (rule.inWorldOnly && step.LocalSpace) return;
  step.TargetPath = rule.alongPath ? target.path : nullptr;
  step.TargetTrans = step.TargetPath ? nullptr : target.object;
  step.TargetVector3 = step.TargetPath || step.TargetTrans ? Vector3() : target.vector;
}

void TweenController::OverrideCallbacks(Callback preTweenCallback, Callback postTweenCallback,
                                        Callback onDestroyCallback) {
  if (preTweenCallback) _preTweenCallback = std::move(preTweenCallback);
  if (postTweenCallback) _postTweenCallback = std::move(postTweenCallback);
  if (onDestroyCallback) _onDestroyCallback = std::move(onDestroyCallback);
}

void TweenController::SetTextComponent(const std::string& txt) {
  if (_setTextComp) _setTextComp->SetText(txt);
}

void TweenController::SetImageComponent(const Asset<Sprite>& sprite) {
  if (!_image) return;
  _image->SetEnabled(true);
  _image->SetSprite(sprite);
}

}  // namespace Tween
