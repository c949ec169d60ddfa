#include "Scripts/LiveEvents/UnlimitedEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

UnlimitedEventManager::UnlimitedEventManager()
    : BaseEventManager(EventTraitsOf<UnlimitedEventConfig, UnlimitedEventUpdate>(
          "unlimitedEventConfig", FeatureGates::FeatureType::UNLIMITED_EVENT,
          NoticePlacement::PowerUps)) {}
