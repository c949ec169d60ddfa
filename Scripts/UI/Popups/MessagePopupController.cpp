#include "Scripts/UI/Popups/MessagePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/ScaleFitter.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Utilities/PlatformUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/PopupFold.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(MessagePopupController)

void MessagePopupController::Init(Message message) {
  std::string text = LanguageManager::GetLocalizedText(message.MsgKey);
  InitPreLocalizedMessage(text, std::move(message));
}

void MessagePopupController::InitPreLocalizedMessage(const std::string& localizedMessage,
                                                     Message message) {
  SetPersistent(message.Persistent);
  if (message.SmallSize) Get<PopupFold>()->Reshape([this] { TakeSmallForm(); });
  if (message.ConfirmingHarms) SwapButtons();
  if (message.ShowUserId && GameManager::Exists()) {
    _userIdText->SetText(AuthManager::Instance().UserId());
    _userIdText->Object()->SetActive(true);
  }
  if (message.ShowUserId || message.TitleKey == "Error") {
    Object()->Find("Diz")->SetActive(false);
    Object()->Find("SadDiz")->SetActive(true);
  }
  _callback = std::move(message.Callback);
  _asker = message.Asker;
  _headerText->SetTerm(message.TitleKey);
  _messageText->SetText(localizedMessage);
  _confirmText->SetTerm(message.ConfirmKey.empty() ? "Okay" : message.ConfirmKey);
  _dismissText->SetTerm(message.DismissKey.empty() ? "Cancel" : message.DismissKey);

  bool isQuestion = message.Type == MessageType::Confirm;
  _closeButton->Object()->SetActive(!isQuestion);
  if (isQuestion) _backingImage->SetSprite(_noCloseInsetSprite);
  _dismissButton->Object()->SetActive(isQuestion);
  _handleBackButton = !isQuestion || message.ForceEnableBackButton;
  PopupController::Init();
}

// The small form has no Diz above it.
void MessagePopupController::TakeSmallForm() {
  _rootTransform->SetSize(_smallSize);
  _rootTransform->SetAnchoredPosition(_smallPosition);
  if (auto fitter = _rootTransform->Get<ScaleFitter>()) fitter->SetMargins(_smallMargins);
  for (const Ref<SceneObject>& part : _turnOffWhenSmall) part->SetActive(false);
}

void MessagePopupController::SwapButtons() {
  auto confirming = _confirmButton->Object()->GetAllBelow<Image>(true);
  auto dismissing = _dismissButton->Object()->GetAllBelow<Image>(true);
  for (std::size_t i = 0; i < std::min(confirming.size(), dismissing.size()); ++i) {
    Asset<Sprite> sprite = confirming[i]->GetSprite();
    confirming[i]->SetSprite(dismissing[i]->GetSprite());
    dismissing[i]->SetSprite(sprite);
  }
  std::string style = _confirmText->StyleName();
  _confirmText->SetStyle(_dismissText->StyleName());
  _dismissText->SetStyle(style);
  _dismissButton->Object()->MoveToFront();  // the last in its row
}

/// Declines the question once the popup that has asked is gone.
void MessagePopupController::Tick() {
  bool isAskedByPopup = _asker != Ref<PopupController>();
  if (isAskedByPopup && !_asker && !IsClosing()) OnCancel();
}

void MessagePopupController::Answer(bool confirmed) {
  if (auto callback = std::exchange(_callback, nullptr)) callback(confirmed);
}

void MessagePopupController::Confirm() {
  Answer(true);
  ClosePopup();
}

void MessagePopupController::OnCancel() {
  Answer(false);
  PopupController::OnCancel();
}

void MessagePopupController::HandleBackSoftButton() {
  if (_handleBackButton) OnCancel();
}

void ShowMessage(MessagePopupController::Message message) {
  ShowPopup<MessagePopupController>(std::move(message));
}

void AskBeforeHarm(const std::string& textKey, const std::string& titleKey,
                   std::function<void()> onConfirmed, const Ref<PopupController>& asker) {
  ShowMessage({.Type = MessagePopupController::MessageType::Confirm,
               .MsgKey = textKey,
               .TitleKey = titleKey,
               .SmallSize = true,
               .Callback =
                   [onConfirmed](bool isConfirmed) {
                     if (isConfirmed) onConfirmed();
                   },
               .ForceEnableBackButton = true,
               .ConfirmingHarms = true,
               .Asker = asker});
}

void AskToQuitGame() {
  ShowMessage({.Type = MessagePopupController::MessageType::Confirm,
               .MsgKey = "Msg_Quit_Game_Confirmation",
               .TitleKey = "Title_Quit_Game",
               .SmallSize = true,
               .Callback =
                   [](bool isConfirmed) {
                     if (isConfirmed) PlatformUtils::SendApplicationToBackground();
                   },
               .Persistent = true,
               .ForceEnableBackButton = true,
               .ConfirmingHarms = true});
}
