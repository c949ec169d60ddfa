#pragma once

#include <utility>

#include "Scripts/UI/Framework/UIManager.h"

/// Opens a popup and hands these values to its `Init`:
/// `ShowPopup<PiggyRewardsPopupController>(500)`. One that cannot be opened has been logged.
template <class Popup, class... Values>
void ShowPopup(Values... values) {
  UIManager::Instance()->OpenPopup<Popup>(
      [... values = std::move(values)](const Ref<Popup>& popup) {
        if (popup) popup->Init(values...);
      });
}
