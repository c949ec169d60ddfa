#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GrowingStack;
class ProgressEventPopupController;

/// The track of the progress event: something sweet to which each won level adds a part. Its
/// animator plays the last step and ends in "Reward", or rests in "Idle".
class ProgressEventComponent : public ComponentController {
  FIELDS(ComponentController, _animator, _progressionDelay, _callbackDelay, _stack)

 public:
  /// `progression` plays the step to the current stage. `callback` is called when there is nothing
  /// more to see. Does nothing if the stage is beyond the track.
  void Init(int currentStage, const Ref<ProgressEventPopupController>& parent, bool progression,
            std::function<void()> callback = {});
  void TransitionOut(std::function<void()> onComplete = {});

  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& state, Animator& animator) override;

 private:
  Task<> SetNextStageTrigger();
  Task<> RunCallback();
  Task<> OpenRewards();

  Ref<Animator> _animator;
  float _progressionDelay = 0, _callbackDelay = 0;  // seconds
  Ref<GrowingStack> _stack;

  Ref<ProgressEventPopupController> _parent;
  bool _progression = false;
  std::string _stageTrigger;
  std::function<void()> _callback, _exitCallback;
};

/// The track with a stack of cookies.
class ProgressRepeatableEventComponent : public ProgressEventComponent {
  FIELDS(ProgressEventComponent)
};
