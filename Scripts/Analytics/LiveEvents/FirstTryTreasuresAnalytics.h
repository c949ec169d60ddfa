#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// Something has happened to the player's medals in the first-try treasures.
struct FirstTimeWinStreakAnalyticsEvent {
  INNER_ENUM(EventType, progress_made, prize_win, progress_lost, progress_start)

  int CurrentTier = 0, RequiredWins = 0, CurrentProgress = 0;
  std::string PrizeBundle;  ///< left out if empty
  EventType EvtType = EventType::progress_made;
  std::string EventId;
  int CurrentIteration = 0;
};

namespace AnalyticsManager {

/// Uses the id of the running attempt.
void RecordFirstTimeWinStreakEvent(const FirstTimeWinStreakAnalyticsEvent& event);
void RecordFirstTimeWinStreakEvent(const FirstTimeWinStreakAnalyticsEvent& event,
                                   const std::string& levelAttemptId);

}  // namespace AnalyticsManager
