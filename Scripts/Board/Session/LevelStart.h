#pragma once

#include <vector>

struct LevelEvent;
struct SingleLevelProfile;

/// Tells the rest of the game that the player has begun a level.
namespace LevelStart {

/// Raises the events, writes the analytics records and starts the music.
void Announce(const SingleLevelProfile& level, const std::vector<LevelEvent>& eventsAfterStart);

}  // namespace LevelStart
