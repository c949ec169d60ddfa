#pragma once

#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Kit/ListAddon.h"

/// The inbox in the task manager. It shows no mail yet.
class MailListAddon : public ListAddon {
  FIELDS(ListAddon)

 public:
  void RemoveItem(const SharedInboxItem& item) {}
  int ItemCount() const { return 0; }
};
