#pragma once

struct LevelEvent;
struct RunningLevel;

namespace AnalyticsManager {

/// The snapshot after each move, with the boosters that the player has left.
void RecordMovesHistory(const LevelEvent& event);
/// The whole group of a level's start; what the level's later records need goes into `level`.
void RecordLevelStart(const LevelEvent& event, RunningLevel& level);

}  // namespace AnalyticsManager
