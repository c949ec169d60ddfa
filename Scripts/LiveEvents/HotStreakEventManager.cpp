#include "Scripts/LiveEvents/HotStreakEventManager.h"

#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"

HotStreakEventManager::HotStreakEventManager()
    : BaseEventManager(EventTraitsOf<HotStreakEventConfig, HotStreakEventUpdate>(
          "hotStreakEventConfig", FeatureGates::FeatureType::HOT_STREAK_EVENT,
          NoticePlacement::EventManager)) {}

void HotStreakEventManager::SetRewardStageImages(const std::vector<Ref<Image>>& images,
                                                 HotStreakTierBonus bonus) {
  const std::vector<BoosterType>& boosters = bonus.GetBoostersList();
  if (boosters.empty()) return;
  for (std::size_t i = 0; i < images.size(); ++i) {
    images[i]->SetKeepAspect(true);
    images[i]->SetSprite(ContentSprite(ToText(boosters[i % boosters.size()])));
  }
}

Task<> HotStreakEventManager::SetRewardStageImages5Levels(HotStreakEventConfig config,
                                                          std::vector<Ref<SceneObject>> holders,
                                                          float customScale) {
  for (std::size_t i = 0; i < std::min(holders.size(), config.Tiers.size()); ++i) {
    Ref<SceneObject> layout = Templates::Make("HotStreakLayout", holders[i]);
    if (!layout) continue;
    layout->SetLocalScale({customScale, customScale, customScale});
    SetRewardStageImages(layout->GetAllBelow<Image>(true), config.Tiers[i]);
  }
  return DoneTask();
}
