#pragma once

#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Framework/ComponentController.h"

class InboxPopupController;
class MailCard;

/// A row of the inbox popup. It stays until the inbox changes.
class InboxMailComponent : public ComponentController {
  FIELDS(ComponentController, _card)
  METHODS(OnButtonClicked)

 public:
  virtual void Init(const Ref<InboxPopupController>& popup, const SharedInboxItem& item);
  virtual void OnButtonClicked();

 private:
  Ref<MailCard> _card;
  Ref<InboxPopupController> _popup;
  SharedInboxItem _item;
};
