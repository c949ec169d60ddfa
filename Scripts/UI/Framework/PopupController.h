#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Framework/StateBehaviorHooks.h"

// Most popups overload `Init` with what they show.
#pragma clang diagnostic ignored "-Woverloaded-virtual"

class PopupController;
class SpinnerOverlayPopupController;
struct TransitionScreenInEvent;
struct UIOrientationChangedEvent;

/// The names of the animator's triggers and states that every popup knows.
ENUM(PopupAnimationState, Init, Enter, Exit, Enter_Left, Exit_Left, Idle)

/// A popup opens, closes, or moves in or out.
struct PopupEvent : GameEvent {
  enum class EventType { OpenPopup, ClosePopup, TransitionIn, TransitionOut, TransitionInComplete };
  Ref<::PopupController> PopupController;
  int PopupCountRemaining = 0;
  EventType Type = EventType::OpenPopup;

  /// Adds the number of popups that are open now.
  static void Raise(const Ref<::PopupController>& popup, EventType type);
};

/// Base of all popups. Each has a template of its class's name. `UIManager::OpenPopup` makes it,
/// still hidden, and the caller shows it with `Init`. It closes once, with its exit animation, and
/// then calls back.
class PopupController : public InteractableUIElement, public StateBehaviorHooks {
  FIELDS(InteractableUIElement, _priority, _allowMultipleInstances, _fullscreen,
         _invisibleRaycastBlocking, _closeWithBackButton, _persistent, _animator)
  METHODS(OnCancel)

 public:
  virtual void Init();
  /// Closes without a result; popups that report one override it.
  virtual void OnCancel() { ClosePopup(); }
  /// Locks the popup while it waits for something. From `Init` on, also shows a spinner if that
  /// takes long.
  void SetLoadingSpinnerEnabled(bool active);
  /// Called when the back key is pressed and this is the topmost popup.
  void HandleBackButton();

  int Priority() const { return _priority; }
  bool AllowsMultipleInstances() const { return _allowMultipleInstances; }
  bool Fullscreen() const { return _fullscreen; }
  bool Persistent() const { return _persistent; }
  bool InvisibleRaycastBlocking() const { return _invisibleRaycastBlocking; }
  void SetInvisibleRaycastBlocking(bool invisible) { _invisibleRaycastBlocking = invisible; }

 protected:
  /// Calls back after the exit animation, when the popup has left the stack.
  void ClosePopup(std::function<void()> callback = {});

  void OnCreated() override;
  void OnDestroyed() override;
  virtual void TransitionIn(PopupAnimationState state = PopupAnimationState::Enter);
  virtual void TransitionOut(PopupAnimationState state = PopupAnimationState::Exit);
  virtual Task<> WaitUntilState(PopupAnimationState state);
  virtual void HandleBackSoftButton();
  virtual void OnOrientationChanged(const UIOrientationChangedEvent& event) {}

  void SetPersistent(bool persistent) { _persistent = persistent; }
  void SetCloseWithBackButton(bool closes) { _closeWithBackButton = closes; }
  const Ref<Animator>& GetAnimator() const { return _animator; }
  bool IsClosing() const { return _closing; }

 private:
  void FireTransition(PopupAnimationState state, PopupEvent::EventType event);
  Task<> CloseWhenGone();
  void OnTransitionScreenIn(const TransitionScreenInEvent& event);
  void OpenSpinner();
  void CloseSpinner();

  int _priority = 0;                       // higher stays on top
  bool _allowMultipleInstances = false;    // another one of its class does not replace it
  bool _fullscreen = false;                // in the layer that reaches under notches
  bool _invisibleRaycastBlocking = false;  // the scrim below it is invisible
  bool _closeWithBackButton = false;
  bool _persistent = false;  // stays when the scene changes
  Ref<Animator> _animator;   // by default the object's own

  std::function<void()> _closeCallback;
  bool _shown = false;
  bool _closing = false;
  bool _loadingSpinnerActive = false;
  Timer _spinnerDelay;
  Ref<SpinnerOverlayPopupController> _overlaySpinner;
  std::int64_t _startFrame = 0;
  double _startTime = 0;
};
