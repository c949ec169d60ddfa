#pragma once

#include <string>

// Texts about a level for the popups before and after it.

/// "Level 24", or the title of a hard level.
std::string LevelTitle(int levelId);
