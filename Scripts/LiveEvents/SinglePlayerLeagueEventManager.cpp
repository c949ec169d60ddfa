#include "Scripts/LiveEvents/SinglePlayerLeagueEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

SinglePlayerLeagueEventManager::SinglePlayerLeagueEventManager()
    : BaseEventManager(EventTraitsOf<SinglePlayerLeagueEventConfig, SinglePlayerLeagueEventUpdate>(
          "collectionLeagueEventConfig", FeatureGates::FeatureType::SINGLE_PLAYER_LEAGUE_EVENT,
          NoticePlacement::HUD)) {}
