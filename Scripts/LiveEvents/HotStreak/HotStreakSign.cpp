#include "Scripts/LiveEvents/HotStreak/HotStreakSign.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"

REGISTER(HotStreakSign)
REGISTER(PancakeSign)
REGISTER(BellJarSign)

void HotStreakSign::Show() {
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  if (streak && streak->CurrentEvent())
    ShowTier(*streak->CurrentEvent(), streak->GetCurrentEventLevel());
}

void PancakeSign::ShowTier(const HotStreakEventConfig& event, int tier) {
  HotStreakEventManager::SetRewardRows(_rewardStages, event);
  if (tier > std::ssize(_tiers)) return;
  _iconObject->SetActive(tier > 0);
  _iconEmptyObject->SetActive(tier == 0);
  for (int i = 0; i < std::ssize(_tiers); ++i) _tiers[i]->SetActive(i == tier - 1);
}

void BellJarSign::ShowTier(const HotStreakEventConfig& event, int tier) {
  constexpr float LayoutScale = 0.5f;
  if (!std::exchange(_isFilled, true))
    HotStreakEventManager::SetRewardStageImages5Levels(event, layoutHolders, LayoutScale);
  _iconObject->SetActive(true);
  _iconLidObject->SetActive(true);
  for (int i = 0; i < std::ssize(layoutHolders); ++i) layoutHolders[i]->SetActive(i == tier - 1);
}
