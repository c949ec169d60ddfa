#include "Scripts/Effects/Stage/GameBoardBackground.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Map/Regions/RegionDataManager.h"

REGISTER(GameBoardBackground)

void GameBoardBackground::SetGameboardBackground() {
  auto region = GameManager::Exists() ? RegionDataManager::Instance().CurrentRegion() : nullptr;
  std::string contentId = region ? BackgroundOf(region->DataId) : DEFAULT_BACKGROUND_ID;
  Asset<Sprite> picture = ContentSprite(contentId);
  if (!picture) {
    DebugLog::LogWarning("Cannot load sprite from content ID - " + contentId);
    picture = ContentSprite(DEFAULT_BACKGROUND_ID);
  }
  _backgroundImage->SetEnabled(static_cast<bool>(picture));
  _backgroundImage->SetSprite(std::move(picture));
}

std::string GameBoardBackground::BackgroundOf(int regionId) const {
  auto borrowed =
      std::ranges::find_if(_overrides, [id = static_cast<float>(regionId)](auto& entry) {
        return entry.regionRange.x <= id && id <= entry.regionRange.y;
      });
  return "BOARD_BACKGROUND_" +
         std::to_string(borrowed == _overrides.end() ? regionId : borrowed->overrideRegion);
}
