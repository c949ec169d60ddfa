// How an account is deleted: from the settings' button, past a question and a code, to a new
// player.

#include "Engine/Storage/Settings.h"
#include "Scripts/Analytics/Interface/InterfaceAnalytics.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupScreenController.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/FileStorage.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Settings/ConfirmDeletionMessagePopupController.h"
#include "Scripts/UI/Settings/SettingsPopupController.h"

namespace {

constexpr const char* FirstScreen = "deleteaccountfirstscreen";
constexpr const char* AreYouSureScreen = "deleteaccountARSscreen";
constexpr const char* ConfirmScreen = "deleteaccountconfirmscreen";

void RecordStep(const char* screen, bool goesOn) {
  AnalyticsManager::RecordAccountDeletionEvent(screen, goesOn ? "show" : "close");
}

/// Tells the player if the game is offline.
bool IsOfflineForDeletion() {
  if (!GameManager::IsGameOffline()) return false;
  GameManager::Instance()->OpenAccountDeletionNetworkError();
  return true;
}

/// Keeps downloads, which have no data of the player.
void ForgetPlayerOnDevice() {
  FileStorage::DeleteFile(Constants::TurboStartPath);
  HostedServices::Instance().Social().LogOut();
  SocialManager::Instance()->Logout();
  // Audio survives the restart, and only follows changes.
  PlayerPersistenceManager::SetMusicDisabled(false);
  PlayerPersistenceManager::SetSoundDisabled(false);
  Settings::Clear();
  PlayerKeyValue::Reset();
  Events::Raise(ResetPlayerEvent());
}

void RestartToTitle() {
  StartupScreenController::WaitForButtonPress = true;
  RegionDataManager::Instance().ClearRegionPriority();
  GameManager::Instance()->RestartApplication();
}

}  // namespace

void SettingsPopupController::RecordSettingsClosed() { RecordStep(FirstScreen, false); }

void SettingsPopupController::OnDeleteAccountBtnClicked() {
  RecordStep(FirstScreen, true);
  if (IsOfflineForDeletion()) return;
  SetInteractablesEnabled(false);
  OpenAreYouSurePopup();
}

void SettingsPopupController::OpenAreYouSurePopup() {
  auto onResult = Bind([this](bool isConfirmed) { OnAreYouSureResult(isConfirmed); });
  UIManager::Instance()->OpenPopup<MessagePopupController>(
      [onResult](Ref<MessagePopupController> popup) mutable {
        if (!popup) return onResult(false);
        popup->InitPreLocalizedMessage(
            LanguageManager::GetLocalizedText("AccountDeletion_Popup_Body_Text_1_1") + "\n\n" +
                LanguageManager::GetLocalizedText("AccountDeletion_Popup_Body_Text_1_2"),
            {.Type = MessagePopupController::MessageType::Confirm,
             .TitleKey = "AccountDeletion_Popup_Header_Text_1",
             .SmallSize = true,
             .Callback = onResult,
             .ForceEnableBackButton = true,
             .ConfirmKey = "Btn_Delete",
             .ConfirmingHarms = true});
      });
}

void SettingsPopupController::OnAreYouSureResult(bool isConfirmed) {
  RecordStep(AreYouSureScreen, isConfirmed);
  if (isConfirmed)
    OpenConfirmDeletionPopup();
  else
    SetInteractablesEnabled(true);
}

void SettingsPopupController::OpenConfirmDeletionPopup() {
  using CodePopup = ConfirmDeletionMessagePopupController;
  auto onResult = Bind([this](bool isConfirmed) { OnConfirmDeletionResult(isConfirmed); });
  UIManager::Instance()->OpenPopup<CodePopup>([onResult](Ref<CodePopup> popup) mutable {
    if (!popup) return onResult(false);
    popup->InitPreLocalizedMessage(
        Format(LanguageManager::GetLocalizedText("AccountDeletion_Popup_Body_Text_2"),
               CodePopup::GetConfirmCode()),
        {.Type = MessagePopupController::MessageType::Confirm,
         .TitleKey = "AccountDeletion_Popup_Header_Text_2",
         .Callback = onResult,
         .ForceEnableBackButton = true,
         .ConfirmKey = "Btn_Confirm",
         .ConfirmingHarms = true});
  });
}

void SettingsPopupController::OnConfirmDeletionResult(bool isConfirmed) {
  bool deletes = isConfirmed && !IsOfflineForDeletion();
  RecordStep(ConfirmScreen, deletes);
  if (!deletes) return SetInteractablesEnabled(true);
  SetLoadingSpinnerEnabled(true);
  // Goes on even if the popup is gone, or the device would send the old record back.
  PlayerTransactionManager::ResetPlayer(
      [popup = Ref<SettingsPopupController>(this)](const TransactionResult& reply) {
        OnPlayerReset(popup, reply);
      });
}

void SettingsPopupController::OnPlayerReset(const Ref<SettingsPopupController>& popup,
                                            const TransactionResult& reply) {
  if (popup) popup->SetLoadingSpinnerEnabled(false);
  if (!reply.Success) return DebugLog::LogWarning("Failed to reset player data");
  ForgetPlayerOnDevice();
  ThePlayer().ParsePlayerDataReturn(reply.DataObject);
  UserPropertiesManager::UpdateUserProperties();
  RestartToTitle();
}
