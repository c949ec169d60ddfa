#pragma once

#include <string>
#include <vector>

/// The notices of the map that count down.
namespace Countdowns {

/// Says which of them tell another time than the one that is left.
std::vector<std::string> FindWrong();

}  // namespace Countdowns
