#pragma once

#include <vector>

#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Shows what a day has brought: the first press of its button reveals it, the second closes. It
/// pays nothing.
class EndOfDayPopupController : public PopupController {
  FIELDS(PopupController, _rewardAnimator, _rewardImages, _rewardTexts, _btnText, _rewardPfx)
  METHODS(OnConfirm)

 public:
  void Init(const RewardMap& rewards);
  void OnConfirm();

 private:
  Ref<Animator> _rewardAnimator;  // shows as many as its "Reward_1" to "Reward_3" say
  std::vector<Ref<Image>> _rewardImages;
  std::vector<Ref<Text>> _rewardTexts;
  Ref<Text> _btnText;
  std::vector<Ref<Particles>> _rewardPfx;

  int _numRewards = 0;  // that are still hidden
};
