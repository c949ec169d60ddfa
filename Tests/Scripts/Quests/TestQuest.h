#pragma once

#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

/// Adds a free quest to the player's region, and begins it. The test plays its sequence.
inline Asset<Template> BeginTestQuest(const std::string& id, QuestData quest = {}) {
  quest.QuestContentId = "Quest_1";
  RegionDataManager::Instance().CurrentRegion()->Quests[id] = quest;
  return QuestManager::Instance().GetQuestTemplate(id);
}
