#pragma once

#include <vector>

#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Shows the rewards of a day, but does not give them. The button first reveals them, then closes
/// the popup.
class EndOfDayPopupController : public PopupController {
  FIELDS(PopupController, _rewardAnimator, _rewardImages, _rewardTexts, _btnText, _rewardPfx)
  METHODS(OnConfirm)

 public:
  void Init(const RewardMap& rewards);
  void OnConfirm();

 private:
  Ref<Animator> _rewardAnimator;  // its flag "Reward_1", "Reward_2" or "Reward_3" shows as many
  std::vector<Ref<Image>> _rewardImages;
  std::vector<Ref<Text>> _rewardTexts;
  Ref<Text> _btnText;
  std::vector<Ref<Particles>> _rewardPfx;

  int _numRewards = 0;  // not revealed yet
};
