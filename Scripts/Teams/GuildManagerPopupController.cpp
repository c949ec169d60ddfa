#include "Scripts/Teams/GuildManagerPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(GuildManagerPopupController)

void GuildManagerPopupController::Open(GuildTabType startTabType) {
  ShowPopup<GuildManagerPopupController>(startTabType);
}
