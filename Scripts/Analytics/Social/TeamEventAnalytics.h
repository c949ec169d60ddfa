#pragma once

#include <map>
#include <string>

#include "Engine/Data/Enum.h"

/// Something has happened to an order.
struct TeamTaskEvent {
  INNER_ENUM(EventType, claimed, claimed_bought, progress_made, complete, abandon, claimed_one_tap,
             one_tap_order_shown)

  EventType Type = EventType::claimed;
  std::string TaskName;
  int Points = 0, TimeLimitSeconds = 0, ExtraHardCurrencyCost = 0;
  std::map<std::string, int> Objectives, CurrentProgress;
};

/// Where the team stands when a team event begins, at a milestone and at the end.
struct TeamCompetitionEvent {
  INNER_ENUM(EventType, event_start, milestone_reached, event_end)

  EventType Type = EventType::event_start;
  int TeamTier = 0, NumberCompetingTeams = 0;
  std::string EventShardId;
  int TeamRank = 0, TeamScore = 0, TeamHelps = 0;
  std::map<int, bool> MilestonesReached;  ///< by number
  std::string FinishingRewardBundle;
};

namespace AnalyticsManager {

void RecordTeamTaskEvent(const TeamTaskEvent& event);
void RecordTeamCompetitionEvent(const TeamCompetitionEvent& event);

}  // namespace AnalyticsManager
