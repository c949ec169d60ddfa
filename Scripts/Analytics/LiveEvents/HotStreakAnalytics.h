#pragma once

#include <string>

#include "Scripts/Board/Session/BoardEvents.h"

/// How a level has changed the player's hot streak.
struct HotStreakLevelEvent {
  LevelEvent::EventType Type = LevelEvent::EventType::Start;
  std::string LevelAttemptId;
  int MovesRemaining = 0;
  int Tiers = 0, ConfigTierLoss = 0;  ///< of the event
  int CurrentTier = 0, PreviousTier = 0;
};

namespace AnalyticsManager {

/// Records only the start and the end of a level.
void RecordHotStreakEvent(const HotStreakLevelEvent& event);

}  // namespace AnalyticsManager
