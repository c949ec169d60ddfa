#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class ProgressEventComponent;
class ProgressRewards;
class Text;

/// The popup of the progress event, around its track. When the track has come to a reward, the
/// reward popup takes its place.
class ProgressEventPopupController : public PopupController {
  FIELDS(PopupController, _timer, _messageText, _progressEventAnchor, _rewards, _winxRulesKey)
  METHODS(OnContinue)

 public:
  void Init() override;
  /// Closes for the rewards that the player has not been shown. False when there are none.
  bool LeaveForRewards(std::function<void()> onSeen);
  /// Into the next level, after those rewards.
  void OnContinue();

 protected:
  void TransitionOut(PopupAnimationState state) override;

 private:
  Ref<CustomTimer> _timer;
  Ref<Text> _messageText;
  Ref<SceneObject> _progressEventAnchor;
  Ref<ProgressRewards> _rewards;
  std::string _winxRulesKey;  // what is said while the event is active
  Ref<ProgressEventComponent> _progressEventComp;
  bool _isLeavingForRewards = false;  // the track goes on meanwhile
};

/// Around a stack of cookies.
class ProgressRepeatableEventPopupController : public ProgressEventPopupController {
  FIELDS(ProgressEventPopupController)
};
