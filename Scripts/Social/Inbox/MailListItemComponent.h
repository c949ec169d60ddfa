#pragma once

#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Lists/ListItemComponent.h"

class MailCard;

/// An item of the inbox in the task manager. It folds away when the player accepts it, and is
/// claimed meanwhile.
class MailListItemComponent : public ListItemComponent {
  FIELDS(ListItemComponent, _card)
  METHODS(OnButtonClicked)

 public:
  void Init(const SharedInboxItem& item);
  void OnButtonClicked();

 private:
  /// False for lives that the player has no room for.
  bool CanClaimLivesMessages() const;

  Ref<MailCard> _card;
  SharedInboxItem _item;
};
