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
/// The cover has gone.
struct TransitionScreenOutEvent : GameEvent {};

/// The animated cover under which scenes change. Show it, change the scene when it calls back, then
/// close it.
class TransitionScreen : public Component {
  FIELDS(Component, _hintArrow, _hints, _tips, _tip, _transitionAnimator, _flashbackBackground,
         _flashbackImage)
  METHODS(OnTransitionIn, OnTransitionOut)

 public:
  INNER_ENUM(TransitionType, Casual, Flashback)

  /// `showAd`: between the levels' end and the map, before the cover opens again. A cover that is
  /// there already serves this call too; one that is told to open does so first, and comes again.
  void ShowTransitionScreen(std::function<void()> onComplete,
                            TransitionType type = TransitionType::Casual, bool showAd = false);
  void CloseTransitionScreen(std::function<void()> onComplete = {});
  /// From the call of show until the cover has gone.
  bool IsOn() const { return _phase != Phase::Off; }

  // Called by the cover's animations.
  void OnTransitionIn();
  void OnTransitionOut();

 protected:
  void OnCreated() override;

 private:
  enum class Phase { Off, Covering, Covered, Opening };

  void Cover(TransitionType type);
  /// One of the pictures or one of the tips, each as often as any other.
  void ShowHint();
  /// The flashback look dreams of what was on the screen.
  Task<> ShowFlashback();
  Task<> Open();
  void OnAdUpdate(const AdsManagerUpdateEvent& event);
  void OnRestart(const ApplicationRestartEvent& event);

  Ref<SceneObject> _hintArrow;
  std::vector<Ref<SceneObject>> _hints;  // those with a picture
  std::vector<std::string> _tips;        // the keys of those that are only words
  Ref<Text> _tip;                        // shows them
  Ref<Animator> _transitionAnimator;
  Ref<SceneObject> _flashbackBackground;
  Ref<Image> _flashbackImage;

  std::function<void()> _transitionInCallback, _transitionOutCallback;
  Phase _phase = Phase::Off;
  bool _showAd = false;
  double _startTime = 0;  // when the screen was covered; 0 from the beginning of the opening on
};
