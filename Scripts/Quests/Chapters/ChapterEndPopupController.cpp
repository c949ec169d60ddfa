#include "Scripts/Quests/Chapters/ChapterEndPopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"

REGISTER(ChapterEndPopupController)

void ChapterEndPopupController::Init(int zoneId, std::function<void()> callback) {
  _callback = std::move(callback);
  ContentManager::Instance()->GetSprite(_zoneImage, Constants::ZonePano + ToText(zoneId));
  PopupController::Init();
}

void ChapterEndPopupController::OnDestroyed() {
  if (auto callback = std::exchange(_callback, nullptr)) callback();
  PopupController::OnDestroyed();
}
