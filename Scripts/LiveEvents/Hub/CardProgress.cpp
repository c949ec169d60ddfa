#include "Scripts/LiveEvents/Hub/CardProgress.h"

#include "Engine/Core/Format.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

BaseEventCardData::BottomComponentGeneratorAction WonLevelsOnCard(const std::string& icon, int won,
                                                                  int total) {
  return [=](const Ref<SceneObject>& place) {
    UIManager::Instance()->AddComponent<GenericProgressBarComponent>(
        place,
        [=](Ref<GenericProgressBarComponent> bar) {
          if (bar) bar->Init(ContentSprite("LEVEL_WIN"), ContentSprite(icon), won, total);
        },
        {.templateKey = "CollectBar"});
  };
}

std::string TextOfVariant(const std::string& key, const BaseEventConfig& event) {
  return event.EventVariant == 0 ? key : Format("{0}_{1}", key, event.EventVariant);
}
