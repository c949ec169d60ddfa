#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SeasonPassMainPopupController)

void SeasonPassMainPopupController::Init(int) { PopupController::Init(); }

void SeasonPassMainPopupController::Open() {
  UIManager::Instance()->OpenPopup<SeasonPassMainPopupController>(
      [](Ref<SeasonPassMainPopupController> popup) {
        if (popup) popup->Init(-1);
      });
}
