#include "Scripts/LiveEvents/ProgressEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

ProgressEventManager::ProgressEventManager()
    : BaseEventManager(EventTraitsOf<ProgressEventConfig, ProgressEventUpdate>(
          "progressEventConfig", FeatureGates::FeatureType::PROGRESS_EVENT,
          NoticePlacement::EventManager)) {}
