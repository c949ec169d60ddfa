#pragma once

#include <map>

#include "Engine/Tasks/Completion.h"
#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Lists/ListRows.h"

class InboxMailComponent;

/// The inbox in a popup of its own. All items can be taken at once.
class InboxPopupController : public PopupController {
  FIELDS(PopupController, _content, _allReadNote, _acceptAll)
  METHODS(OnAcceptAll)

 public:
  void Init() override;
  void OnAcceptAll();

 private:
  void RefreshInboxItems();
  void OnMailUpdated(const MailUpdatedEvent&) { RefreshInboxItems(); }
  /// Takes one item after another, until the inbox is empty or one cannot be taken.
  void ConsumeMailRecursive(Completion<bool> onResult);
  void RemoveItem(const SharedInboxItem& item);

  Ref<SceneObject> _content, _allReadNote, _acceptAll;

  ListRows _rows;
  std::map<SharedInboxItem, Ref<InboxMailComponent>> _mailComponents;
};
