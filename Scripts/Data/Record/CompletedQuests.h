#pragma once

#include <algorithm>
#include <string>

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

inline bool IsQuestCompleted(const std::string& questId) {
  return std::ranges::count(PlayerPersistenceManager::Instance()->PlayerData().completedQuests,
                            questId) > 0;
}
