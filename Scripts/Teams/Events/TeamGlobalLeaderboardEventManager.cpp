#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

TeamGlobalLeaderboardEventManager::TeamGlobalLeaderboardEventManager()
    : BaseEventManager(EventTraitsOf<GlobalLeaderboardConfig, GlobalTeamDataUpdated>(
          "globalTeamEventConfig", FeatureGates::FeatureType::GLOBAL_LEADERBOARD_EVENT,
          NoticePlacement::HUD)) {}
