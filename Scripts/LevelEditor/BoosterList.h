#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// The kinds that a command line names, with blanks or commas between them. Throws
/// std::runtime_error for a word that is none.
std::vector<BoosterType> ReadBoosterList(std::string text);
