#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"

#include "Scripts/Analytics/LadderAnalytics.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"

LadderEventManager::LadderEventManager()
    : BaseEventManager(EventTraitsOf<LadderEventConfig, LadderEventUpdate>(
                           "ladderEventConfig", FeatureGates::FeatureType::LADDER_EVENT,
                           NoticePlacement::EventManager),
                       LadderTraits{.type = ::LiveOpsEventType::Ladder,
                                    .mode = MetaGameMode::LADDER,
                                    .card = EventManagerEvent::Ladder,
                                    .layers = 5,
                                    .texts = "Ladder",
                                    .staysEnded = false,
                                    .record = AnalyticsManager::RecordLadderEvent,
                                    .entered = "enter_ladder_event",
                                    .won = "win_ladder_event"}) {}

std::string LadderEventManager::GetEventCardIcon() const {
  return Constants::LadderEventNoticeIcon + std::string("0");
}

void LadderEventManager::ShowPreviewPopup() const {}

void LadderEventManager::LoadAssetBundle(std::function<void()> callback) {
  if (callback) callback();
}

void LadderEventManager::ReplayLivesClock() const {
  PlayerPersistenceManager::Instance()->ReplayEventLivesClock();
}

void LadderEventManager::Introduce() {
  if (!IsOneShotFtueComplete(INTRO)) PlayIntroSequence();
}

void LadderEventManager::OnEventComplete() { ILadderEventManager::OnEventComplete(); }
