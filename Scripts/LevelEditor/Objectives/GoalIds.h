#pragma once

#include <string>
#include <vector>

// The ids that the editor's drop-down lists offer.

/// The ids of all possible goals: every id for which some piece counts.
std::vector<std::string> GoalIds();
std::vector<std::string> CollectibleIds();
