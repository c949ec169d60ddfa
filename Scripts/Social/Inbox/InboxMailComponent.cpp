#include "Scripts/Social/Inbox/InboxMailComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Social/Inbox/InboxPopupController.h"
#include "Scripts/Social/Inbox/MailCard.h"
#include "Scripts/Social/MailManager.h"

REGISTER(InboxMailComponent)

void InboxMailComponent::Init(const Ref<InboxPopupController>& popup, const SharedInboxItem& item) {
  _popup = popup;
  _item = item;
  _card->Show(*item);
  ComponentController::Init();
}

void InboxMailComponent::OnButtonClicked() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  SetInteractablesEnabled(false);
  _popup->SetInteractablesEnabled(false);
  // The reply brings new rows while the popup is still locked.
  MailManager::Instance().ConsumeItem(_item, [self = Ref(this), popup = _popup](bool) {
    if (self) self->SetInteractablesEnabled(true);
    if (popup) popup->SetInteractablesEnabled(true);
  });
}
