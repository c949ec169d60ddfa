#include "Scripts/Social/Inbox/MailListAddon.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/Inbox/MailListItemComponent.h"
#include "Scripts/Social/MailManager.h"

REGISTER(MailListAddon)

namespace {

PlayerSessionData& Session() { return ThePlayer().PlayerSessionData(); }

/// While true, the inbox still has what the player has just accepted.
bool IsClaiming() { return MailManager::Instance().IsClaiming(); }

/// The inbox's messages. Ids are unique only within each kind.
std::set<std::string> NamesOfMail() {
  std::set<std::string> names;
  for (const SharedInboxItem& item : MailManager::Instance().Mail) {
    for (const auto& message : item->Messages)
      names.insert(ToText(item->messageType()) + message->Id);
  }
  return names;
}

}  // namespace

void MailListAddon::Init() { HasNewItems = Session().HasNewMail; }

void MailListAddon::OnActivated() {
  HasNewItems = Session().HasNewMail = false;
  RefreshList();
  if (_itemCount > 0 && IsClaiming()) _end = StartRoutine(&MailListAddon::ShowWhatIsLeft);
}

bool MailListAddon::ShowNewMail() {
  if (std::ranges::includes(_listed, NamesOfMail())) {
    Session().HasNewMail = false;  // the map's display takes all mail for new
    return false;
  }
  if (IsClaiming()) {
    if (!_end.IsRunning()) _end = StartRoutine(&MailListAddon::ShowWhatIsLeft);
    return false;
  }
  OnActivated();
  return true;
}

void MailListAddon::RefreshList() {
  ClearList();
  _listed = NamesOfMail();
  for (const SharedInboxItem& item : MailManager::Instance().Mail) {
    if (!item || item->messageType() == InboxItem::MessageType::Invalid) {
      DebugLog::LogError("Cannot add component for invalid message type");
      continue;
    }
    ++_itemCount;
    _rows.Add<MailListItemComponent>(Content(),
                                     [this, item](const Ref<MailListItemComponent>& row) {
                                       row->Init(item);
                                       _allComps[item] = row;
                                     });
  }
  _inviteFreindsItem->SetActive(_itemCount == 0);
  _allReadNote->SetActive(false);
}

void MailListAddon::ClearList() {
  _end.Stop();
  _rows.Clear();
  _allComps.clear();
  _itemCount = 0;
}

void MailListAddon::RemoveItem(const SharedInboxItem& item) {
  auto row = _allComps.extract(item);
  if (!row) return;
  _rows.Remove(row.mapped()->Object());
  if (--_itemCount == 0) _end = StartRoutine(&MailListAddon::ShowWhatIsLeft);
}

/// Lists lives for which there was no room, and what could not be taken.
Task<> MailListAddon::ShowWhatIsLeft() {
  co_await Until([] { return !IsClaiming(); });
  if (!MailManager::Instance().Mail.empty()) co_return OnActivated();
  ClearList();
  _allReadNote->SetActive(true);
}
