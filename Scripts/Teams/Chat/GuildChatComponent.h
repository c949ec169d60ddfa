#pragma once

#include <functional>

#include "Scripts/Teams/Chat/ChatUIItem.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Base of the views in the chat list. The list makes a view by class name for each entry, and
/// destroys it.
class GuildChatComponent : public ComponentController {
  FIELDS(ComponentController, _expandTime)

 public:
  /// `expandIn`: the entry is new while the player looks, and appears with `DelayExpand`.
  virtual void Init(const ChatUIItem& uiItem, bool expandIn) = 0;
  /// Counts up if more lives were sent than the view shows. True if it did.
  virtual bool UpdateCount(int count) { return false; }

  /// Fades out. The view stays, invisible, unless the callback destroys it.
  void DelayCollapse(std::function<void()> onComplete = {});
  void DelayExpand();

 private:
  float _expandTime = 1;
};
