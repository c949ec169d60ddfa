#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"

/// The names of the triggers and states that a widget's animator knows.
ENUM(WidgetAnimationState, Init, EnterEdgeWidgetPortrait, ExitEdgeWidgetPortrait,
     EnterEdgeWidgetLandscape, ExitEdgeWidgetLandscape, EnterCenterWidgetPortrait,
     ExitCenterWidgetPortrait)

/// Base of panels that open and close with animations, but are no popups.
class WidgetController : public InteractableUIElement {
  FIELDS(InteractableUIElement, _animator)

 public:
  virtual void TransitionIn(
      WidgetAnimationState state = WidgetAnimationState::EnterEdgeWidgetPortrait);
  virtual void TransitionOut(
      WidgetAnimationState state = WidgetAnimationState::ExitEdgeWidgetPortrait);
  /// `instant` skips the exit animation.
  virtual void CloseWidget(bool instant = false, std::function<void()> callback = {});

 protected:
  virtual Task<> WaitUntilState(WidgetAnimationState state);

 private:
  Task<> CloseWhenGone(std::function<void()> callback);
  void SetTrigger(WidgetAnimationState state);

  Ref<Animator> _animator;
  bool _closing = false;
};
