#include "Scripts/Quests/Chapters/EndOfZonePopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"

REGISTER(EndOfZonePopupController)

void EndOfZonePopupController::Init(int zoneId) {
  PopupController::Init();
  ContentManager::Instance()->GetSprite(_zoneImage, Constants::EndOfZoneSpriteId + ToText(zoneId));
}
