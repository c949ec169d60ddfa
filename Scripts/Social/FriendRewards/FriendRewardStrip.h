#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Above the list of friends: how near the player is to the next present for having many.
class FriendRewardStrip : public Component {
  FIELDS(Component)

 public:
  /// Each time the list is shown. The popup closes when a present is due.
  void Show(const Ref<PopupController>& parentPopup) {}
  void Cleanup() {}
};
