#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManagerPopupController.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"

REGISTER(FTUEArrowComponent)

namespace {

/// Whether the popup is one that the map's arrows lead to.
bool EndsSearch(const SceneObject& popup) {
  return popup.Get<GuildManagerPopupController>() || popup.Get<WorldMapPopupController>() ||
         popup.Get<GlobalEventManagerPopupController>() ||
         (popup.Get<PreLevelPopupController>() &&
          HasAny(GameManager::Instance()->CurrentMetaGameMode(), MetaGameMode::LEAGUE));
}

}  // namespace

void FTUEArrowComponent::Init() {
  ComponentController::Init();
  Events::AddListener(this, &FTUEArrowComponent::OnDestroyArrow);
  Events::AddListener(this, &FTUEArrowComponent::OnPopupEvent);
}

void FTUEArrowComponent::OnPopupEvent(const PopupEvent& event) {
  if (event.PopupController && EndsSearch(*event.PopupController->Object())) Object()->Destroy();
}
