#include "Scripts/Social/Inbox/InboxPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Social/Inbox/InboxMailComponent.h"
#include "Scripts/Social/MailManager.h"

REGISTER(InboxPopupController)

namespace {

MailManager& Inbox() { return MailManager::Instance(); }

}  // namespace

void InboxPopupController::Init() {
  PopupController::Init();
  RefreshInboxItems();
  Events::AddListener(this, &InboxPopupController::OnMailUpdated);
}

void InboxPopupController::RefreshInboxItems() {
  _rows.Clear();
  _mailComponents.clear();
  _allReadNote->SetActive(Inbox().Mail.empty());
  _acceptAll->SetActive(!Inbox().Mail.empty());
  for (const SharedInboxItem& item : Inbox().Mail) {
    if (!item || item->messageType() == InboxItem::MessageType::Invalid) {
      DebugLog::LogError("Cannot add component for invalid message type");
      continue;
    }
    _rows.Add<InboxMailComponent>(_content, [this, item](const Ref<InboxMailComponent>& row) {
      row->Init(this, item);
      _mailComponents[item] = row;
    });
  }
  _rows.WhenComplete([this] {
    RegisterInteractableElements(GetPopupInteractableElements());
    SetInteractablesEnabled(IsInteractable());  // a claim may have locked the popup
  });
}

void InboxPopupController::OnAcceptAll() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  SetInteractablesEnabled(false);
  ConsumeMailRecursive(Bind([this](bool) {
    SetInteractablesEnabled(true);
    Inbox().FetchMail();
  }));
}

void InboxPopupController::ConsumeMailRecursive(Completion<bool> onResult) {
  if (Inbox().Mail.empty()) return onResult(true);
  SharedInboxItem item = Inbox().Mail.front();
  Inbox().ConsumeItem(item, Bind([this, item, onResult](bool isTaken) {
                        if (!isTaken) return onResult(false);
                        std::erase(Inbox().Mail, item);
                        RemoveItem(item);
                        ConsumeMailRecursive(onResult);
                      }));
}

/// The reply may have brought new rows already.
void InboxPopupController::RemoveItem(const SharedInboxItem& item) {
  if (auto row = _mailComponents.extract(item)) _rows.Remove(row.mapped()->Object());
}
