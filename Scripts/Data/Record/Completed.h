#pragma once

#include <algorithm>
#include <string>

#include "Scripts/Data/Record/ThePlayer.h"

// What the player has behind him.

inline bool IsQuestCompleted(const std::string& questId) {
  return std::ranges::count(PlayerRecord().completedQuests, questId) > 0;
}

/// A lesson, or anything else that is shown but once: its name is noted among theirs.
inline bool IsFtueCompleted(const std::string& name) {
  return std::ranges::count(PlayerRecord().completedFtues, name) > 0;
}
