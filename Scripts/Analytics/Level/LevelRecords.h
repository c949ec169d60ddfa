#pragma once

struct LevelEvent;
struct RunningLevel;

namespace AnalyticsManager {

/// Records the level after each move, with the boosters that the player has left.
void RecordMovesHistory(const LevelEvent& event);
/// Records all events of a level's start. Stores in `level` what its later records need.
void RecordLevelStart(const LevelEvent& event, RunningLevel& level);

}  // namespace AnalyticsManager
