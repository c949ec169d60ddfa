#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Quests/QuestGraph/QuestData.h"
#include "Scripts/Quests/QuestGraph/QuestEvents.h"

struct RegionData;

/// The quests that the player buys with stars.
class QuestManager : public SingletonObject<QuestManager> {
 public:
  using Quests = ItemMap<QuestData>;

  void Init() {}
  /// The one that has been bought and is not done yet; empty for none.
  const std::string& OngoingQuestId() const { return _ongoingQuestId; }
  void SetOngoingQuestId(const std::string& questId) { _ongoingQuestId = questId; }
  /// A quest plays its sequence; nothing else is to be shown.
  bool InQuestSequence() const { return _inQuestSequence; }
  void SetInQuestSequence(bool runs) { _inQuestSequence = runs; }

  /// Those that the player can buy now.
  static std::vector<std::string> GetInProgressQuests(const RegionData& region);
  /// Those to which no other leads.
  static std::vector<std::string> FindRootQuests(const Quests& quests);
  /// Follows each way to its end before the next, and none past the last quest that is released.
  static void SearchQuests(
      const Quests& quests, std::vector<std::string> rootQuests,
      const std::function<void(const std::string&, const QuestData&)>& onDiscover);

  /// False for a quest of another region, after an error line unless `skipLog`.
  static bool IsEndOfZoneQuest(const RegionData& region, const std::string& questId, bool skipLog);
  static bool IsRegionEndofZoneQuestCompleted(const RegionData& region);

 private:
  std::string _ongoingQuestId;
  bool _inQuestSequence = false;
};
