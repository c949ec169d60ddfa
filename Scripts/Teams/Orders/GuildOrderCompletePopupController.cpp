#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildOrderCompletePopupController)

void GuildOrderCompletePopupController::Init(const TeamEventTask& order) {
  _order = order;
  PopupController::Init();
}
