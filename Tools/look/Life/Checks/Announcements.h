#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What the map announces at its edges: each notice's words, without numbers.
namespace Announcements {

/// Leaves out notices that end within `leastLeft` milliseconds, and of events that a new start no
/// longer gets.
std::map<std::string, std::string> All(std::int64_t leastLeft = 0);
/// Whether the player has reached all of the notice's event.
bool IsWon(const std::string& notice);
/// Names notices of live events that the player should no longer see.
std::vector<std::string> FindStale();

}  // namespace Announcements
