#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Enum.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Events.h"

class Text;
struct AdsManagerUpdateEvent;
struct ApplicationRestartEvent;

/// The screen is covered completely.
struct TransitionScreenInEvent : GameEvent {};
/// The cover is gone.
struct TransitionScreenOutEvent : GameEvent {};

/// The animated cover under which scenes change. Show it, change the scene when it calls back, then
/// close it.
class TransitionScreen : public Component {
  FIELDS(Component, _hintArrow, _hints, _tips, _tip, _transitionAnimator, _flashbackBackground,
         _flashbackImage)
  METHODS(OnTransitionIn, OnTransitionOut)

 public:
  INNER_ENUM(TransitionType, Casual, Flashback)

  /// `showAd` shows an advertisement before the cover opens again. If the screen is already
  /// covered, the callback runs at once. If the cover is opening, it finishes, and then covers the
  /// screen again.
  void ShowTransitionScreen(std::function<void()> onComplete,
                            TransitionType type = TransitionType::Casual, bool showAd = false);
  void CloseTransitionScreen(std::function<void()> onComplete = {});
  /// True from `ShowTransitionScreen` until the cover is gone.
  bool IsOn() const { return _phase != Phase::Off; }

  // Called by the cover's animations.
  void OnTransitionIn();
  void OnTransitionOut();

 protected:
  void OnCreated() override;

 private:
  enum class Phase { Off, Covering, Covered, Opening };

  void Cover(TransitionType type);
  /// Shows a picture or a tip, all equally likely.
  void ShowHint();
  /// The flashback look shows what was on the screen.
  Task<> ShowFlashback();
  Task<> Open();
  void OnAdUpdate(const AdsManagerUpdateEvent& event);
  void OnRestart(const ApplicationRestartEvent& event);

  Ref<SceneObject> _hintArrow;
  std::vector<Ref<SceneObject>> _hints;  // hints with a picture
  std::vector<std::string> _tips;        // keys of hints that are only a text
  Ref<Text> _tip;                        // shows such a text
  Ref<Animator> _transitionAnimator;
  Ref<SceneObject> _flashbackBackground;
  Ref<Image> _flashbackImage;

  std::function<void()> _transitionInCallback, _transitionOutCallback;
  Phase _phase = Phase::Off;
  bool _showAd = false;
  double _startTime = 0;  // when the screen was covered; 0 once it opens
};
