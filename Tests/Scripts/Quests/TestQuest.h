#pragma once

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

/// Puts a quest that costs nothing into the player's region, and begins it. Its sequence is up to
/// the test.
inline Asset<Template> BeginTestQuest(const std::string& id, QuestData quest = {}) {
  quest.QuestContentId = "Quest_1";
  GameManager::Instance()->RegionDataManager().CurrentRegion()->Quests[id] = quest;
  return QuestManager::Instance().GetQuestTemplate(id);
}
