#include "Scripts/SeasonPass/SeasonPassEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

SeasonPassEventManager::SeasonPassEventManager()
    : BaseEventManager(EventTraitsOf<SeasonPassEventConfig, SeasonPassEventUpdate>(
          "bakingPassEventConfig", FeatureGates::FeatureType::BAKING_PASS_EVENT,
          NoticePlacement::HUD)) {}
