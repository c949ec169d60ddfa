#pragma once

#include <string>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Quests/QuestGraph/QuestEvents.h"

struct RegionData;

/// The quests that the player buys with stars.
class QuestManager : public SingletonObject<QuestManager> {
 public:
  void Init() {}
  /// A quest plays its sequence; nothing else is to be shown.
  bool InQuestSequence() const { return _inQuestSequence; }
  void SetInQuestSequence(bool runs) { _inQuestSequence = runs; }
  static bool IsEndOfZoneQuest(const RegionData& region, const std::string& questId, bool skipLog) {
    return false;
  }

 private:
  bool _inQuestSequence = false;
};
