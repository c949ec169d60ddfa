#pragma once

#include <string>

/// "Level 24", or the title of a hard level.
std::string LevelTitle(int levelId);
