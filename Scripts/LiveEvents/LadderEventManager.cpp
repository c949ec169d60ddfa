#include "Scripts/LiveEvents/LadderEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

LadderEventManager::LadderEventManager()
    : BaseEventManager(EventTraitsOf<LadderEventConfig, LadderEventUpdate>(
          "ladderEventConfig", FeatureGates::FeatureType::LADDER_EVENT,
          NoticePlacement::EventManager)) {}
