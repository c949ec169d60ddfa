#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct AuthEvent;

/// Connects and disconnects the player's accounts.
class SocialHubPopupController : public PopupController {
  FIELDS(PopupController, _fbConnectBtnText, _appleConnectBtnText)
  METHODS(OnFacebookButton, OnAppleButton)

 public:
  static constexpr const char *APPLE_CONNECT = "Btn_Apple_Connect",
                              *APPLE_DISCONNECT = "Btn_Apple_Disconnect",
                              *FACEBOOK_CONNECT = "FB_Connect",
                              *FACEBOOK_DISCONNECT = "FB_Disconnect";

  /// `context` is the screen from which the player has come.
  void Init(const std::string& context);
  void OnFacebookButton();
  void OnAppleButton();

 private:
  void OnAuthEvent(const AuthEvent& event);
  void Refresh();

  Ref<Text> _fbConnectBtnText, _appleConnectBtnText;
  std::string _context;
};
