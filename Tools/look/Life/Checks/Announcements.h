#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What the map announces at its edges: each notice's words, without numbers.
namespace Announcements {

/// Without those that end within so many milliseconds.
std::map<std::string, std::string> All(std::int64_t leastLeft = 0);
/// The player has reached all that the notice's event has.
bool IsWon(const std::string& notice);
/// Says which of them tell of a live event that the player is no longer to see.
std::vector<std::string> FindStale();

}  // namespace Announcements
