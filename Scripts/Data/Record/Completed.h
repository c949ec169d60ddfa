#pragma once

#include <algorithm>
#include <string>

#include "Scripts/Data/Record/ThePlayer.h"

// What the player has completed.

inline bool IsQuestCompleted(const std::string& questId) {
  return std::ranges::count(PlayerRecord().completedQuests, questId) > 0;
}

/// Whether a tutorial, or anything else that is shown only once, has been shown.
inline bool IsFtueCompleted(const std::string& name) {
  return std::ranges::count(PlayerRecord().completedFtues, name) > 0;
}
