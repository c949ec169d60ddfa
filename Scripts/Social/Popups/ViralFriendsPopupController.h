#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Button;
class Text;
struct AuthEvent;
struct SocialEvent;

/// The ways of inviting friends: through the social network, by mail and by text message.
class ViralFriendsPopupController : public PopupController {
  FIELDS(PopupController, _facebookText, _facebookButton)
  METHODS(OnFacebookButton, OnEmailButton, OnTextButton)

 public:
  void Init() override;
  void OnFacebookButton();
  void OnEmailButton();
  void OnTextButton();

 protected:
  void OnDestroyed() override;

 private:
  void RefreshFacebookButton();
  void OnAuthEvent(const AuthEvent& event);
  void OnSocialEvent(const SocialEvent& event);

  Ref<Text> _facebookText;
  Ref<Button> _facebookButton;
  bool _fbConnectBundleApplied = false;  // connecting has just paid; the invitation follows
};
