#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// One screen of a popup that is made of modules. Shown from `Run` until it completes: once, a
/// while after `Finish`. The named states of its animator drive it.
class PostLevelWinModule : public ComponentController {
  FIELDS(ComponentController, _animator, _moduleFinishDelay, _transitionEffect)

 public:
  /// Called while the module is still hidden.
  virtual void Init(std::function<void()> onComplete) { _onCompleteAction = std::move(onComplete); }
  virtual void Run() = 0;
  virtual void TrySkip();
  /// Does nothing while paused or hidden.
  virtual void Finish() { FinishAfter(_moduleFinishDelay); }
  virtual Task<> DelayFinish(float delay);
  virtual bool CanRunModule() const = 0;

  /// A pause also cancels a `Finish` that is under way.
  void PauseAnimation(bool pause);
  /// An effect that plays on when the module is hidden. May be none.
  const Ref<SceneObject>& GetTransitionEffect() const { return _transitionEffect; }

  Notify<bool> CanSkip, IsSkipping, IsPaused;

 protected:
  bool AcceptsSkip() const { return CanSkip.Value() && !IsSkipping.Value(); }
  bool IsFinishing() const { return _isFinishing; }
  void FinishAfter(float delay);
  void Complete();

  Ref<Animator> _animator;

 private:
  float _moduleFinishDelay = 0;
  Ref<SceneObject> _transitionEffect;
  std::function<void()> _onCompleteAction;
  Task<> _finishing;
  bool _isFinishing = false;
};
