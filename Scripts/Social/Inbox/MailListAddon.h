#pragma once

#include <map>
#include <set>
#include <string>

#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class MailListItemComponent;

/// The inbox in the task manager, filled each time it is shown, and when more mail comes. An empty
/// inbox invites the player to find friends.
class MailListAddon : public ListAddon {
  FIELDS(ListAddon, _inviteFreindsItem, _allReadNote)

 public:
  void Init() override;
  void RefreshList() override;
  void ClearList() override;
  /// Called while the page is shown and mail may have come. Returns whether the list has changed.
  bool ShowNewMail();
  /// Called when the item has been accepted.
  void RemoveItem(const SharedInboxItem& item);
  /// Includes rows that are still being made.
  int ItemCount() const { return _itemCount; }

 protected:
  void OnActivated() override;

 private:
  Task<> ShowWhatIsLeft();

  Ref<SceneObject> _inviteFreindsItem, _allReadNote;  // for an inbox that was empty, or emptied

  ListRows _rows;
  std::map<SharedInboxItem, Ref<MailListItemComponent>> _allComps;
  int _itemCount = 0;
  std::set<std::string> _listed;  // the messages, also those that the player has accepted since
  Task<> _end;
};
