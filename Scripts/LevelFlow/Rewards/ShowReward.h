#pragma once

#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

/// Shows at once what the player has been paid, in the reward popup or one that derives from it.
/// Where it cannot be opened, the presentation's callback is called all the same.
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
