#include "Scripts/LiveEvents/InfiniteStreakLeagueEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

InfiniteStreakLeagueEventManager::InfiniteStreakLeagueEventManager()
    : BaseEventManager(
          EventTraitsOf<InfiniteStreakLeagueEventConfig, InfiniteStreakLeagueEventUpdate>(
              "infiniteStreakLeagueEventConfig",
              FeatureGates::FeatureType::INFINITE_STREAK_LEAGUE_EVENT, NoticePlacement::HUD)) {}
