#pragma once

#include <string>
#include <vector>

// The ids that the editor's drop-down lists offer.

/// Of all that can be a goal: every id for which some piece counts.
std::vector<std::string> GoalIds();
std::vector<std::string> CollectibleIds();
