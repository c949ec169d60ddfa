#pragma once

#include "Scripts/Social/Popups/FacebookOfferPopup.h"

struct AppEvent;

/// Leads to the makers' page at the social network, and shows the reward when the player is back.
class FacebookLikePopupController : public FacebookOfferPopup {
  FIELDS(FacebookOfferPopup)

 public:
  FacebookLikePopupController();

 private:
  void Prepare() override;
  void Accept() override;
  void OnAppEvent(const AppEvent& event);

  bool _isRewardApplied = false;  // and not yet shown
};
