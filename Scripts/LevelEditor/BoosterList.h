#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// Reads boosters from a command line, divided by blanks or commas. Throws std::runtime_error for
/// an unknown one.
std::vector<BoosterType> ReadBoosterList(std::string text);
