#pragma once

#include <functional>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Enum.h"
#include "Scripts/App/Events.h"

/// The screen is covered completely.
struct TransitionScreenInEvent : GameEvent {};
/// The cover has gone.
struct TransitionScreenOutEvent : GameEvent {};

/// The animated cover under which scenes change. Show it, change the scene when it calls back, then
/// close it.
class TransitionScreen : public Component {
  FIELDS(Component, _hintArrow, _hints, _transitionAnimator)
  METHODS(OnTransitionIn, OnTransitionOut)

 public:
  INNER_ENUM(TransitionType, Casual, Flashback)

  void ShowTransitionScreen(std::function<void()> onComplete,
                            TransitionType type = TransitionType::Casual, bool showAd = false);
  void CloseTransitionScreen(std::function<void()> onComplete = {});
  /// From the call of show until the cover has gone.
  bool IsOn() const { return _isOn; }

  // Called by the cover's animations.
  void OnTransitionIn();
  void OnTransitionOut();

 private:
  Ref<SceneObject> _hintArrow;
  std::vector<Ref<SceneObject>> _hints;
  Ref<Animator> _transitionAnimator;
  bool _isOn = false;
};
