#include "Scripts/Quests/QuestGraph/QuestHandover.h"

#include <algorithm>

void QuestHandover::NotePurchase(const std::string& questId, const std::vector<std::string>& listed,
                                 const QuestRewardProgressionData& progression) {
  if (progression.totalQuestsBetweenRewards == progression.completedQuestsBetweenRewards + 1)
    Session().ChapterEndQuestJustCompleted = true;
  auto found = std::ranges::find(listed, questId);
  Session().JustCompletedQuestIdx =
      found == listed.end() ? -1 : static_cast<int>(found - listed.begin());
}

void QuestHandover::PutBackCompletedQuest(std::vector<std::string>& listed) {
  const PlayerSessionData& session = Session();
  if (session.JustCompletedQuestId.empty()) return;
  int place = std::clamp(session.JustCompletedQuestIdx, 0, static_cast<int>(listed.size()));
  listed.insert(listed.begin() + place, session.JustCompletedQuestId);
}

void QuestHandover::Clear() {
  PlayerSessionData& session = Session();
  session.JustCompletedQuestId.clear();
  session.JustCompletedQuestIdx = -1;
  session.NewlyUnlockedQuests.clear();
  session.ChapterEndQuestJustCompleted = false;
}
