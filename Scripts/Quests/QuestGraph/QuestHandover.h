#pragma once

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

/// What a list of quests leaves to the next one that opens: which quest was bought where, so that
/// it can be shown once more, ticked off.
namespace QuestHandover {

inline PlayerSessionData& Session() { return ThePlayer().PlayerSessionData(); }

void NotePurchase(const std::string& questId, const std::vector<std::string>& listed,
                  const QuestRewardProgressionData& progression);
/// Where it stood before.
void PutBackCompletedQuest(std::vector<std::string>& listed);
/// Once a list has taken it over.
void Clear();

}  // namespace QuestHandover
