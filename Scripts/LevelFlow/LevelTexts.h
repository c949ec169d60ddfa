#pragma once

#include <string>

// What the popups before and after a level say of it.

/// "Level 24", or that it is a hard one.
std::string LevelTitle(int levelId);
