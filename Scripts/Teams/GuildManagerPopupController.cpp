#include "Scripts/Teams/GuildManagerPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildManagerPopupController)

void GuildManagerPopupController::Open(GuildTabType startTabType) {
  UIManager::Instance()->OpenPopup<GuildManagerPopupController>(
      [startTabType](Ref<GuildManagerPopupController> popup) {
        if (popup) popup->Init(startTabType);
      });
}
