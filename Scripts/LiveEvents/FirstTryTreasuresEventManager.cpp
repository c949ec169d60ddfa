#include "Scripts/LiveEvents/FirstTryTreasuresEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

FirstTryTreasuresEventManager::FirstTryTreasuresEventManager()
    : BaseEventManager(EventTraitsOf<FirstTryTreasuresEventConfig, FirstTryTreasuresEventUpdate>(
          "firstTryTreasuresEventConfig", FeatureGates::FeatureType::FIRST_TRY_TREASURES_EVENT,
          NoticePlacement::EventManager)) {}
