#pragma once

#include "Scripts/Social/Popups/FacebookOfferPopup.h"

class Text;

/// Offers coins for connecting an account of the social network.
class FacebookConnectPopupController : public FacebookOfferPopup {
  FIELDS(FacebookOfferPopup, _coinText)

 public:
  FacebookConnectPopupController();

 private:
  void Prepare() override;
  void Accept() override;

  Ref<Text> _coinText;
};
