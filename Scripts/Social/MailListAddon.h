#pragma once

#include "Scripts/Social/MailManager.h"
#include "Scripts/UI/Kit/ListAddon.h"

/// A row of the inbox has given what was in it.
struct MailListItemPressedEvent : GameEvent {
  InboxItem Item;
};

/// The inbox in the task manager. It shows no mail yet.
class MailListAddon : public ListAddon {
  FIELDS(ListAddon)

 public:
  void RemoveItem(const InboxItem& item) {}
  int ItemCount() const { return 0; }
};
