#pragma once

#include "Scripts/App/Core/RewardMap.h"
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
  /// Closes, and then presents what has been paid already.
  void LeaveForReward(RewardMap reward, std::function<void()> onSeen);
  /// Into the next level, after the reward that he has come to.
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
};

/// Around a stack of cookies.
class ProgressRepeatableEventPopupController : public ProgressEventPopupController {
  FIELDS(ProgressEventPopupController)
};
