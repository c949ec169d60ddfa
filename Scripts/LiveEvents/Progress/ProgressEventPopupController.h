#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class ProgressEventComponent;
class ProgressRewards;
class Text;

/// The popup of the progress event, with its track. When the track reaches a reward, the reward
/// popup replaces this one.
class ProgressEventPopupController : public PopupController {
  FIELDS(PopupController, _timer, _messageText, _progressEventAnchor, _rewards, _winxRulesKey)
  METHODS(OnContinue)

 public:
  void Init() override;
  /// Closes and shows the rewards that the player has not seen. False if there are none.
  bool LeaveForRewards(std::function<void()> onSeen);
  /// Leads into the next level, after unseen rewards.
  void OnContinue();

 protected:
  void TransitionOut(PopupAnimationState state) override;

 private:
  Ref<CustomTimer> _timer;
  Ref<Text> _messageText;
  Ref<SceneObject> _progressEventAnchor;
  Ref<ProgressRewards> _rewards;
  std::string _winxRulesKey;  // the message while the event is active
  Ref<ProgressEventComponent> _progressEventComp;
  bool _isLeavingForRewards = false;  // the track goes on meanwhile
};

/// The popup with a stack of cookies.
class ProgressRepeatableEventPopupController : public ProgressEventPopupController {
  FIELDS(ProgressEventPopupController)
};
