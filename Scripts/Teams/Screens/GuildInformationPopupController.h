#pragma once

#include <functional>

#include "Engine/Data/Enum.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Explains teams, in pages.
class GuildInformationPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  INNER_ENUM(InfoPage, Team_Search, Team_Create, Truck_Challenge, Leaderboard, Chat, Guilds)
  void Init(InfoPage page, std::function<void()> onClose = {}) { PopupController::Init(); }
};
