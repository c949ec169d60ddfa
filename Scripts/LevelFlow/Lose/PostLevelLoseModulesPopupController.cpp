#include "Scripts/LevelFlow/Lose/PostLevelLoseModulesPopupController.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(PostLevelLoseModulesPopupController)

void PostLevelLoseModulesPopupController::Init(std::function<void()> onComplete) {
  _onComplete = std::move(onComplete);
  PostLevelWinPopupControllerV2::Init();
}

void PostLevelLoseModulesPopupController::OnPopupClosed() {
  if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}
