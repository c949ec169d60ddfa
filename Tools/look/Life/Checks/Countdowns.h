#pragma once

#include <string>
#include <vector>

/// The countdowns of the map: notices and lives.
namespace Countdowns {

/// Names those that do not show the time that is left.
std::vector<std::string> FindWrong();

}  // namespace Countdowns
