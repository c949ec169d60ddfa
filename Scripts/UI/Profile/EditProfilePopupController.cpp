#include "Scripts/UI/Profile/EditProfilePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"
#include "Scripts/UI/Profile/ProfileManager.h"
#include "Scripts/UI/Profile/ProfilePictureComponent.h"

REGISTER(EditProfilePopupController)

namespace {

std::string ValidateInput(const std::string& text, int, const std::string& addedChar) {
  bool isRefused = InputValidationUtils::ValidateInpupt(text + addedChar, true) ==
                   InputValidationResult::UnsupportedCharacters;
  return isRefused ? "" : addedChar;
}

}  // namespace

void EditProfilePopupController::Init() {
  _inputField->SetText(PlayerPersistenceManager::Instance()->PlayerData().playerName);
  _inputField->SetCheck(ValidateInput);
  for (const std::string& picture : ProfileManager::Instance().UnlockedProfilePictures()) {
    UIManager::Instance()->QueueComponent<ProfilePictureComponent>(
        _contentRect, [picture](Ref<ProfilePictureComponent> cell) {
          if (!cell) return;
          cell->Object()->MoveToFront();  // the answers come in order, the cells need not
          cell->Init(picture);
        });
  }
  PopupController::Init();
}

void EditProfilePopupController::OnConfirm() {
  std::string name = InputValidationUtils::Trim(_inputField->GetText());
  if (!name.empty()) PlayerPersistenceManager::Instance()->PlayerData().playerName = name;
  ClosePopup();
}

void EditProfilePopupController::OnCancel() {
  PlayerPersistenceManager::Instance()->DataSync();
  PopupController::OnCancel();
}
