#include <algorithm>

#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Android/Android.h"
#include "Scripts/Services/Android/AndroidDeviceInfo.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/SupportKit.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

using PermissionMessageType = MessagePopupController::MessageType;
using PermissionResult = AndroidPermissions::PermissionRequestResult;

SDKManager::Texts MissingMediaPermissions() {
  SDKManager::Texts needed{AndroidPermissions::WriteExternalStorage};
  if (AndroidDeviceInfo::SDK_INT() > AndroidDeviceInfo::VersionCodes::S_V2)
    needed = {AndroidPermissions::ReadMediaImages, AndroidPermissions::ReadMediaVideo};
  std::erase_if(needed, AndroidPermissions::IsPermissionGranted);
  return needed;
}

void ExplainPermission(MessagePopupController::Message message, std::function<void()> onConfirmed) {
  message.TitleKey = "Title_Permission";
  message.ForceEnableBackButton = true;
  message.Callback = [onConfirmed](bool confirmed) {
    if (confirmed) onConfirmed();
  };
  ShowMessage(std::move(message));
}

void OfferSystemSettings() {
  ExplainPermission(
      {.Type = PermissionMessageType::Confirm,
       .MsgKey = "UI_Write_Permission_Needed_Settings",
       .ConfirmKey = "Settings"},
      [] { Android::OpenApplicationDetailsSettings(Android::GetApplicationPackage()); });
}

void RefreshPlayerTags(ValueMap& options) {
  if (PlayerPersistenceManager::Exists() && PlayerRecord().maxSpend > 0)
    options["tags"] = Value::List{Value("payer")};
}

}  // namespace

void SDKManager::InitSupport() {
  _support = &SupportKit::Instance();
  _support->Install(Setting("supportPlatformId"), Setting("supportDomain"),
                    {{"enableInAppNotification", "true"}});
  if (GameManager::Exists() && !AuthManager::Instance().UserId().empty()) LogInToSupport();
}

void SDKManager::LogInToSupport() {
  _support->LogIn({{"userId", AuthManager::Instance().UserId()}, {"userEmail", ""}});
}

void SDKManager::RequestPermissions(const std::string& feature, bool showIntro) {
  const Texts missing = MissingMediaPermissions();
  if (missing.empty()) return ShowFeature(feature);
  if (!showIntro) return RequestPermissionFromOS(feature, missing);
  ExplainPermission({.MsgKey = "UI_Write_Permission_Needed_Intro"},
                    Bind([this, feature, missing] { RequestPermissionFromOS(feature, missing); }));
}

void SDKManager::RequestPermissionFromOS(const std::string& feature,
                                         const Texts& nonGrantedPermissions) {
  _awaitedFeature = feature;
  Events::RemoveListener(this, &SDKManager::OnPermissionRequestLost);
  Events::AddListener(this, &SDKManager::OnPermissionRequestLost);
  auto onResults = [this, feature](const std::vector<PermissionResult>& results) {
    Events::RemoveListener(this, &SDKManager::OnPermissionRequestLost);
    auto denied = std::ranges::find(results, AndroidPermissions::PermissionStatus::Denied,
                                    &PermissionResult::Status);
    if (denied == results.end())
      ShowFeature(feature);
    else if (denied->ShouldShowRequestPermissionRationale)
      OfferToAskAgain(feature);
    else
      OfferSystemSettings();
  };
  AndroidPermissions::RequestPermissions(nonGrantedPermissions, Bind(onResults));
}

// The system drops its question when a link or a notification brings the game to the front.
void SDKManager::OnPermissionRequestLost(const NewIntentCallback&) {
  Events::RemoveListener(this, &SDKManager::OnPermissionRequestLost);
  OfferToAskAgain(_awaitedFeature);
}

void SDKManager::OfferToAskAgain(const std::string& feature) {
  ExplainPermission(
      {.Type = PermissionMessageType::Confirm, .MsgKey = "UI_Write_Permission_Needed"},
      Bind([this, feature] { RequestPermissions(feature, false); }));
}

void SDKManager::ShowFeature(const std::string& feature) {
  ValueMap options;
  RefreshPlayerTags(options);
  if (feature == FAQ) _support->ShowFaq(options);
  if (feature == CONVERSATION) _support->ShowConversation(options);
}
