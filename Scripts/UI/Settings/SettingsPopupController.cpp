#include "Scripts/UI/Settings/SettingsPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Profile/EditProfilePopupController.h"
#include "Scripts/UI/Profile/PlayerNameInputPopupController.h"
#include "Scripts/UI/Profile/ProfileManager.h"
#include "Scripts/UI/Profile/ProfilePictureComponent.h"

REGISTER(SettingsPopupController)

namespace {

void EnableFacebookNotice(bool enable) {
  Events::Raise(NoticesController::FacebookNoticeEvent{.Enable = enable});
}

}  // namespace

void SettingsPopupController::Init() {
  PopupController::Init();
  Events::AddListener(this, &SettingsPopupController::OnAuthEvent);
  Events::AddListener(this, &SettingsPopupController::OnProfilePictureUpdated);
  Refresh();
}

void SettingsPopupController::Refresh() {
  ShowClientInfo();
  EnableFacebookNotice(false);
  _facebookButton->SetActive(!AuthManager::IsAppleLoginSupported());
  _socialHubButton->SetActive(AuthManager::IsAppleLoginSupported());
  _fbConnectBtnText->SetTerm(AuthManager::IsLoggedInToFacebook() ? "FB_Disconnect" : "FB_Connect");
  _musicToggle->SetOn(!PlayerPersistenceManager::MusicDisabled(), false);
  _soundToggle->SetOn(!PlayerPersistenceManager::SoundDisabled(), false);

  bool hasPicture = IsFeatureOn(FeatureGates::FeatureType::PLAYER_PROFILE_PIC);
  _editProfileButton->SetActive(hasPicture);
  _changeNameButton->SetActive(!hasPicture);
  if (hasPicture) ShowProfilePicture();
}

void SettingsPopupController::ShowClientInfo() {
  _messageText->SetText(Format("{0}-{1}", GameManager::Instance()->ClientDisplayVersion(),
                               AuthManager::Instance().UserId()));
}

void SettingsPopupController::ShowProfilePicture() {
  _loadingSpinner->SetActive(true);
  auto current = [] { return PlayerRecord().playerIconId.value_or(""); };
  ProfileManager::Instance().GetOwnPicture(
      current(), Bind([this, current, asked = current()](Asset<Sprite> picture) {
        if (asked != current()) return;  // another was chosen since
        if (picture) _profileImage->SetSprite(picture);
        _loadingSpinner->SetActive(false);
      }));
}

void SettingsPopupController::OnAuthEvent(const AuthEvent& event) {
  if (IsClosing()) return;
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) return ClosePopup();
  SetInteractablesEnabled(true);
  Refresh();
}

void SettingsPopupController::OnCancel() {
  RecordSettingsClosed();
  PopupController::OnCancel();
}

/// The map's notice to connect returns however the popup closes, because a login can fail.
void SettingsPopupController::OnDestroyed() {
  PopupController::OnDestroyed();
  if (UIManager::Exists()) EnableFacebookNotice(true);
}

void SettingsPopupController::OnEditProfile() { ShowPopup<EditProfilePopupController>(); }

void SettingsPopupController::OnChangeUserName() { ShowPopup<PlayerNameInputPopupController>(); }

void SettingsPopupController::OnHelpBtnClicked() { SDKManager::Instance()->ShowFaq(); }

void SettingsPopupController::OnMusicBtn(bool isOn) {
  if (isOn != PlayerPersistenceManager::MusicDisabled()) return;
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  PlayerPersistenceManager::SetMusicDisabled(!isOn);
}

void SettingsPopupController::OnSoundBtn(bool isOn) {
  if (isOn == PlayerPersistenceManager::SoundDisabled())
    PlayerPersistenceManager::SetSoundDisabled(!isOn);
}

void SettingsPopupController::OnSocialHubClicked() {
  ClosePopup([] { ShowPopup<SocialHubPopupController>("SocialHubSettings"); });
}

void SettingsPopupController::OnFBBtnClicked() {
  ClosePopup();
  if (AuthManager::IsLoggedInToFacebook())
    OpenConfirmDisconnectPopup();
  else
    AuthManager::Instance().FacebookLogin("SettingsPopup");
}

void SettingsPopupController::OpenConfirmDisconnectPopup() {
  UIManager::Instance()->OpenPopup<MessagePopupController>([](Ref<MessagePopupController> popup) {
    if (!popup) return;
    std::string message = LanguageManager::GetLocalizedText("FB_Confirm_Disconnect_1");
    std::string more = LanguageManager::GetLocalizedText("FB_Confirm_Disconnect_2");
    if (!more.empty()) message += "\n\n" + more;
    auto disconnect = [](bool isConfirmed) {
      if (!isConfirmed) return;
      EnableFacebookNotice(false);
      AuthManager::Instance().FacebookLogout();
    };
    popup->InitPreLocalizedMessage(message, {.Type = MessagePopupController::MessageType::Confirm,
                                             .TitleKey = "FB_Disconnect",
                                             .SmallSize = true,
                                             .Callback = disconnect,
                                             .ForceEnableBackButton = true,
                                             .ConfirmKey = "Btn_Yes",
                                             .DismissKey = "Btn_No",
                                             .ConfirmingHarms = true});
  });
}
