#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class GuildManagerPopupController;

/// The player's team, with the ways to leave and to edit it.
class GuildAboutMyTeamPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const Ref<GuildManagerPopupController>& teamPopup) { PopupController::Init(); }
};
