#include "Scripts/Teams/Popup/GuildPanel.h"

#include "Scripts/Teams/Popup/GuildManagerPopupController.h"

void GuildPanel::Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) {
  _popup = popup;
  ComponentController::Init();
}
