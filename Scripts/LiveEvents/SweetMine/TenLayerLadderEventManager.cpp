#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

#include "Scripts/Analytics/LadderAnalytics.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"

TenLayerLadderEventManager::TenLayerLadderEventManager()
    : BaseEventManager(
          EventTraitsOf<TenLayerLadderEventConfig, TenLayerLadderEventUpdate>(
              "tenLayerLadderEventConfig", FeatureGates::FeatureType::TEN_LAYER_LADDER_EVENT,
              NoticePlacement::EventManager),
          LadderTraits{.type = ::LiveOpsEventType::TenLayerLadder,
                       .mode = MetaGameMode::TLL,
                       .card = EventManagerEvent::TenLayerLadder,
                       .layers = 10,
                       .texts = "Ten_Layer_Ladder",
                       .staysEnded = true,
                       .record = AnalyticsManager::RecordTenLayerLadderEvent,
                       .entered = "enter_ten_layer_ladder_event",
                       .won = "win_ten_layer_ladder_event"}) {}

void TenLayerLadderEventManager::ReplayLivesClock() const {
  PlayerPersistenceManager::Instance()->ReplayTenLayerLadderEventLivesClock();
}

void TenLayerLadderEventManager::Introduce() {
  if (!IsOneShotFtueComplete(INTRO)) PlayIntroSequence();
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
