#include "Scripts/LiveEvents/TenLayerLadderEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"

TenLayerLadderEventManager::TenLayerLadderEventManager()
    : BaseEventManager(EventTraitsOf<TenLayerLadderEventConfig, TenLayerLadderEventUpdate>(
          "tenLayerLadderEventConfig", FeatureGates::FeatureType::TEN_LAYER_LADDER_EVENT,
          NoticePlacement::EventManager)) {}

int TenLayerLadderEventManager::GetLevelDisplayNumber() const {
  return CurrentEvent() ? PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel + 1 : 0;
}

int TenLayerLadderEventManager::GetClaimedMilestones() const {
  if (!CurrentEvent()) return 0;
  return static_cast<int>(
      PlayerEventData::GetEventData(CurrentEvent()->Id).claimedMilestones.size());
}

std::string TenLayerLadderEventManager::GetRewardBundleIdForMilestoneNumber(
    int milestoneNumber) const {
  if (!CurrentEvent()) return "";
  for (const auto& [layer, bundleId] : CurrentEvent()->RewardBundleId) {
    if (--milestoneNumber == 0) return bundleId;
  }
  return "";
}
