#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/UI/Kit/ShowWhenLoaded.h"

REGISTER(NotEnoughStarsPopupController)

void NotEnoughStarsPopupController::Init(const Ref<PopupController>& parentPopupController) {
  _parentPopupController = parentPopupController;
  ShowWhenLoaded(_portraitImage, _portraitSprite);
  PopupController::Init();
}

void NotEnoughStarsPopupController::OnConfirm() {
  if (_parentPopupController) _parentPopupController->OnCancel();
  MetaGameModeUtils::OnPlayButton({});
  OnCancel();
}
