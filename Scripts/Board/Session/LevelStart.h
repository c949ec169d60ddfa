#pragma once

#include <vector>

struct LevelEvent;
struct SingleLevelProfile;

/// How the rest of the game learns that the player has begun a level.
namespace LevelStart {

/// The start, then what the build has held back, the analytics records and the music.
void Announce(const SingleLevelProfile& level, const std::vector<LevelEvent>& eventsAfterStart);

}  // namespace LevelStart
