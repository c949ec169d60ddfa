#include "Scripts/Teams/Events/TeamEventManager.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"

TeamEventManager::TeamEventManager()
    : BaseEventManager(EventTraitsOf<TeamEventConfig, TeamEventDataUpdate>(
          "teamEventConfig", FeatureGates::FeatureType::TEAM_EVENT, NoticePlacement::HudEvtMgr)) {}
