#pragma once

#include <functional>

#include "Scripts/Teams/Chat/ChatUIItem.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Base of the views of the chat list's entries. The list makes a view by its class's name, for one
/// entry, and destroys it.
class GuildChatComponent : public ComponentController {
  FIELDS(ComponentController, _expandTime)

 public:
  /// `expandIn`: it came while the player was looking, and shows so (`DelayExpand`).
  virtual void Init(const ChatUIItem& uiItem, bool expandIn) = 0;
  /// More teammates have sent lives than the view shows: it counts up, and answers true.
  virtual bool UpdateCount(int count) { return false; }

  /// Fades away; the view stays, unseen, unless the callback destroys it.
  void DelayCollapse(std::function<void()> onComplete = {});
  void DelayExpand();

 private:
  float _expandTime = 1;
};
