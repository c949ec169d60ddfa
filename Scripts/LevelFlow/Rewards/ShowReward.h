#pragma once

#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

/// Shows a paid reward at once, in the reward popup or a derived one. The presentation's callback
/// is called even if the popup cannot open.
template <class Popup = ProgressionBonusPopup>
void ShowReward(const RewardMap& reward, const RewardPresentation& presentation,
                PopupOptions options = {}) {
  UIManager::Instance()->OpenPopup<Popup>(
      [=](const Ref<Popup>& popup) {
        if (popup)
          popup->Init(reward, presentation);
        else if (presentation.callback)
          presentation.callback();
      },
      std::move(options));
}
