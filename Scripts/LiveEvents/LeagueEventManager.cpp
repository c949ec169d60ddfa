#include "Scripts/LiveEvents/LeagueEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

LeagueEventManager::LeagueEventManager()
    : BaseEventManager(EventTraitsOf<LeagueEventConfig, LeagueEventUpdate>(
          "leagueEventConfig", FeatureGates::FeatureType::LEAGUE_EVENT,
          NoticePlacement::EventManager)) {}
