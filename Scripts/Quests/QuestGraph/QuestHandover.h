#pragma once

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

/// What a quest list leaves for the next one: the quest just bought and its place, to show it once
/// more, ticked off.
namespace QuestHandover {

inline PlayerSessionData& Session() { return ThePlayer().PlayerSessionData(); }

void NotePurchase(const std::string& questId, const std::vector<std::string>& listed,
                  const QuestRewardProgressionData& progression);
/// Inserts the completed quest where it stood before.
void PutBackCompletedQuest(std::vector<std::string>& listed);
/// Called when a list has read everything.
void Clear();

}  // namespace QuestHandover
