#pragma once

#include <map>

#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class MailListItemComponent;

/// The inbox in the task manager, filled each time that it is shown. With nothing in it, it invites
/// the player to find friends.
class MailListAddon : public ListAddon {
  FIELDS(ListAddon, _inviteFreindsItem, _allReadNote)

 public:
  void Init() override;
  void RefreshList() override;
  void ClearList() override;
  /// When it has been accepted.
  void RemoveItem(const SharedInboxItem& item);
  /// Those that have been asked for, though their rows may come later.
  int ItemCount() const { return _itemCount; }

 protected:
  void OnActivated() override;

 private:
  Task<> ShowWhatIsLeft();

  Ref<SceneObject> _inviteFreindsItem, _allReadNote;  // for a box that was empty, and is now

  ListRows _rows;
  std::map<SharedInboxItem, Ref<MailListItemComponent>> _allComps;
  int _itemCount = 0;
  Task<> _end;
};
