#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/AddonController.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Framework/PopupController.h"

REGISTER(RaiseAnimationTriggerEvent)

namespace {

/// Attached to an animator's state. Calls the hooks of a controller on the animator's object, or
/// above it.
template <class Controller>
class StateBehaviorTrigger : public StateBehaviour {
  FIELDS(StateBehaviour, _useParentController, _stringValue, _onEnter, _onUpdate, _onEnd, _onExit)

 public:
  void OnStateEnter(Animator& animator) override {
    if (!_controller) {
      _controller = _useParentController ? animator.Object()->template GetAbove<Controller>()
                                         : animator.Object()->template Get<Controller>();
    }
    if (_onEnter && _controller) _controller->StateBehaviorOnEnter(_stringValue, animator);
  }
  void OnStateUpdate(Animator& animator, float progress) override {
    if (!_controller) return;
    if (_onUpdate) _controller->StateBehaviorOnUpdate(_stringValue, animator);
    if (!_onEnd || _onEndTriggered || progress < 1 || !_controller) return;
    _onEndTriggered = true;
    _controller->StateBehaviorOnEnd(_stringValue, animator);
  }
  void OnStateExit(Animator& animator) override {
    if (_onExit && _controller) _controller->StateBehaviorOnExit(_stringValue, animator);
  }

 protected:
  void ResetEnd() { _onEndTriggered = false; }

 private:
  bool _useParentController = false;
  std::string _stringValue;
  bool _onEnter = false, _onUpdate = false, _onEnd = false, _onExit = false;
  bool _onEndTriggered = false;
  Ref<Controller> _controller;
};

// Triggers that report only the state's first end.
class PopupStateBehaviorTrigger : public StateBehaviorTrigger<PopupController> {};
class ComponentStateBehaviorTrigger : public StateBehaviorTrigger<ComponentController> {};
class AddonStateBehaviorTrigger : public StateBehaviorTrigger<AddonController> {};

/// Reports the state's end each time.
class PopupStateBehaviorTriggerResetEnd : public StateBehaviorTrigger<PopupController> {
 public:
  void OnStateEnter(Animator& animator) override {
    ResetEnd();
    StateBehaviorTrigger::OnStateEnter(animator);
  }
};

/// Attached to a popup's enter state. Reports when the popup has come in.
class PopupEnterStateBehaviour : public StateBehaviour {
  FIELDS(StateBehaviour, _sendOnExit)

 public:
  void OnStateEnter(Animator&) override { _sendEvent = true; }
  void OnStateUpdate(Animator& animator, float progress) override {
    if (!_sendOnExit && progress >= 1) Send(animator);
  }
  void OnStateExit(Animator& animator) override {
    if (_sendOnExit) Send(animator);
  }

 private:
  void Send(const Animator& animator) {
    if (!std::exchange(_sendEvent, false)) return;
    PopupEvent::Raise(animator.Object()->GetAbove<PopupController>(),
                      PopupEvent::EventType::TransitionInComplete);
  }

  bool _sendOnExit = false;  // when the state is left, not when its animation has played
  bool _sendEvent = false;
};

/// Reports to the board's animator when a text slides in and out.
class SlideInTextAnimBehaviour : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator) override {
    Events::Raise(AnimatorEvent{{}, AnimatorEvent::EventType::STATE_ENTER, &animator});
  }
  void OnStateExit(Animator& animator) override {
    Events::Raise(AnimatorEvent{{}, AnimatorEvent::EventType::STATE_EXIT, &animator});
  }
};

}  // namespace

REGISTER(PopupStateBehaviorTrigger)
REGISTER(PopupStateBehaviorTriggerResetEnd)
REGISTER(ComponentStateBehaviorTrigger)
REGISTER(AddonStateBehaviorTrigger)
REGISTER(PopupEnterStateBehaviour)
REGISTER(SlideInTextAnimBehaviour)
