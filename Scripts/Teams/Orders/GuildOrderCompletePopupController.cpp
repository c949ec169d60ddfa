#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"

REGISTER(GuildOrderCompletePopupController)

void GuildOrderCompletePopupController::Init(const TeamEventTask& order) {
  _order = order;
  PopupController::Init();
}
