#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// Reads the boosters that a command line names, separated by blanks or commas. Throws
/// std::runtime_error if one is unknown.
std::vector<BoosterType> ReadBoosterList(std::string text);
