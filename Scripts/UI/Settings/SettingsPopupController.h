#pragma once

#include "Scripts/UI/Framework/PopupController.h"

struct AuthEvent;
struct ProfilePictureUpdatedEvent;
struct TransactionResult;

/// The player's settings: profile, music and sound, the social network, help, and the deletion of
/// the account.
class SettingsPopupController : public PopupController {
  FIELDS(PopupController, _messageText, _facebookButton, _socialHubButton, _fbConnectBtnText,
         _musicToggle, _soundToggle, _profileImage, _editProfileButton, _changeNameButton,
         _loadingSpinner)
  METHODS(OnEditProfile, OnChangeUserName, OnFBBtnClicked, OnSocialHubClicked, OnHelpBtnClicked,
          OnMusicBtn, OnSoundBtn, OnDeleteAccountBtnClicked)

 public:
  void Init() override;
  void OnCancel() override;

  void OnEditProfile();
  void OnChangeUserName();
  void OnFBBtnClicked();
  void OnSocialHubClicked();
  void OnHelpBtnClicked();
  void OnMusicBtn(bool isOn);
  void OnSoundBtn(bool isOn);
  void OnDeleteAccountBtnClicked();

 protected:
  void OnDestroyed() override;

 private:
  void Refresh();
  void ShowClientInfo();
  void ShowProfilePicture();
  void OnProfilePictureUpdated(const ProfilePictureUpdatedEvent& event) { ShowProfilePicture(); }
  void OnAuthEvent(const AuthEvent& event);
  static void OpenConfirmDisconnectPopup();

  // AccountDeletion.cpp
  static void RecordSettingsClosed();
  void OpenAreYouSurePopup();
  void OnAreYouSureResult(bool isConfirmed);
  void OpenConfirmDeletionPopup();
  void OnConfirmDeletionResult(bool isConfirmed);
  static void OnPlayerReset(const Ref<SettingsPopupController>& popup,
                            const TransactionResult& reply);

  Ref<Text> _messageText, _fbConnectBtnText;
  Ref<SceneObject> _facebookButton, _socialHubButton, _editProfileButton, _changeNameButton;
  Ref<Toggle> _musicToggle, _soundToggle;
  Ref<Image> _profileImage;
  Ref<SceneObject> _loadingSpinner;  // over the picture
};
