#pragma once

#include <memory>

#include "Scripts/App/Core/Events.h"

struct BaseEventConfig;
struct CakeDecoratorEventConfig;
struct TeamEventData;
class EventFamily;

/// One family of live events has changed. Some families then also raise an update of their own.
struct EventFamilyUpdate : GameEvent {
  std::shared_ptr<const BaseEventConfig> RelatedEventConfig;  ///< may be none
  const EventFamily* Family = nullptr;
};

struct LeagueEventUpdate : EventFamilyUpdate {};
struct LadderEventUpdate : EventFamilyUpdate {};
struct TenLayerLadderEventUpdate : EventFamilyUpdate {};
struct ProgressEventUpdate : EventFamilyUpdate {};
struct HotStreakEventUpdate : EventFamilyUpdate {};
struct UnlimitedEventUpdate : EventFamilyUpdate {};
struct SinglePlayerLeagueEventUpdate : EventFamilyUpdate {};
struct SeasonPassEventUpdate : EventFamilyUpdate {};
struct FirstTryTreasuresEventUpdate : EventFamilyUpdate {};
struct InfiniteStreakLeagueEventUpdate : EventFamilyUpdate {};
struct TeamEventDataUpdate : GameEvent {
  std::shared_ptr<const ::TeamEventData> TeamEventData;  ///< none without a team event
};
struct GlobalTeamDataUpdated : GameEvent {};
struct CakeDecoratorEventUpdate : GameEvent {
  const CakeDecoratorEventConfig* RelatedEventConfig = nullptr;
};
