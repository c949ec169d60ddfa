#pragma once

#include "Scripts/UI/Framework/PopupController.h"

ENUM(GuildTabType, None, MyTeam, Order, Leaderboard, Chat, Edit, Search, Create)

/// All about the player's team, in tabs.
class GuildManagerPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  static void Open(GuildTabType startTabType);
  void Init(GuildTabType startTabType, int taskCompletedScore = 0) { PopupController::Init(); }
};
