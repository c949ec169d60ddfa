#pragma once

#include <utility>

#include "Scripts/UI/Framework/UIManager.h"

/// Opens a popup and passes the values to its `Init`:
/// `ShowPopup<PiggyRewardsPopupController>(500)`. A failure is logged.
template <class Popup, class... Values>
void ShowPopup(Values... values) {
  UIManager::Instance()->OpenPopup<Popup>(
      [... values = std::move(values)](const Ref<Popup>& popup) {
        if (popup) popup->Init(values...);
      });
}
