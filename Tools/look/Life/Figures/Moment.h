#pragma once

#include <string>

/// When something happened in a life.
namespace Moment {

/// "2027-03-01"
std::string Today();
/// "2027-03-01, level 12": with the last level that the player has won.
std::string Now();

}  // namespace Moment
