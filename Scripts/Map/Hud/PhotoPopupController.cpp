#include "Scripts/Map/Hud/PhotoPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Content/ContentManager.h"

REGISTER(PhotoPopupController)

void PhotoPopupController::Init(const std::string& itemKey, std::function<void()> callback) {
  ContentManager::Instance()->GetSprite(_photoImage, itemKey);
  _callback = std::move(callback);
  PopupController::Init();
}

void PhotoPopupController::OnDestroyed() {
  if (_callback) _callback();
  PopupController::OnDestroyed();
}
