#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// An event in the league of winning streaks. -1 stands for what does not belong to it.
struct InfiniteStreakLeagueAnalyticsEvent {
  INNER_ENUM(EventType, event_start, enter_league, complete_league, reward_claimed, submit_score,
             continue_progress, lose_progress)

  EventType Type = EventType::event_start;
  std::string LeagueId, PartitionId;
  int PlayerTier = -1, LevelsPlayed = -1, RankActual = -1, RankPotential = -1;
  int MovesMultiplier = -1, SubmittedScore = -1, PendingScore = -1;
};

namespace AnalyticsManager {

void RecordInfiniteStreakLeagueEvent(const InfiniteStreakLeagueAnalyticsEvent& event);

}  // namespace AnalyticsManager
