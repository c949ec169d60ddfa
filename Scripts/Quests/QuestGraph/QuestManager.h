#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Regions/QuestData.h"

struct ApplicationRestartEvent;
struct DialogSequenceEvent;
struct PlayerDataLoadedEvent;
struct RegionData;
struct RegionDataLoadedEvent;

/// The player's progress from one chest to the next.
struct QuestRewardProgressionData {
  std::string nextQuestRewardBundleId;  ///< empty if no chest follows
  int totalQuestsBetweenRewards = 0;
  int completedQuestsBetweenRewards = 0;
};

/// The quests that stars buy: which are open, which one plays, and what they cost.
class QuestManager : public SingletonObject<QuestManager> {
 public:
  using Quests = ItemMap<QuestData>;

  void Init();

  // The ongoing quest: bought, but not completed.

  /// Empty if there is none.
  const std::string& OngoingQuestId() const { return _ongoingQuestId; }
  /// Whether a quest was bought and is not completed. Nothing else may open meanwhile.
  bool InQuestSequence() const { return !_ongoingQuestId.empty(); }
  /// Whether the ongoing quest now plays this sequence.
  bool IsPlaying(const std::string& sequence) const {
    return InQuestSequence() && sequence == _sequence;
  }
  /// Begins a quest of the current region and returns its sequence, which the caller must play;
  /// none if it cannot begin. Its stars are spent when it completes.
  Asset<Template> GetQuestTemplate(const std::string& questId);
  /// Plays a quest's sequence on the last map reached, where the open quests are.
  static void PlaySequence(const Asset<Template>& sequence);
  /// With the look that the player chose for a decoration, if any.
  void CompleteOngoingQuest(const std::string& selectedProp, int selectedConfig);
  /// For a sequence that ended too early: the quest stays open and costs nothing.
  void DropOngoingQuest();

  // Open quests.

  /// The quests of the current region that the player can buy now.
  static std::vector<std::string> GetInProgressQuests(
      QuestRewardProgressionData* rewardProgression = nullptr);
  static std::vector<std::string> GetInProgressQuests(
      const RegionData& region, QuestRewardProgressionData* rewardProgression = nullptr);
  /// The quests that no other quest leads to.
  static std::vector<std::string> FindRootQuests(const Quests& quests);
  /// Visits quests depth first, up to the last released one.
  static void SearchQuests(
      const Quests& quests, const std::vector<std::string>& rootQuests,
      const std::function<void(const std::string&, const QuestData&)>& onDiscover);

  /// False for a quest of another region, which is logged unless `skipLog`.
  static bool IsEndOfZoneQuest(const RegionData& region, const std::string& questId, bool skipLog);
  static bool IsRegionEndofZoneQuestCompleted(const RegionData& region);

  // Costs (QuestCosts.cpp)

  /// The variant of costs for new players, from remote configuration.
  std::string EnergyEconomyVariant;

 private:
  static Task<> PlayOnFreeMap(Asset<Template> sequence, std::string questId);
  void OnQuestSequenceComplete(const DialogSequenceEvent& event);
  void OnRestart(const ApplicationRestartEvent& event) { DropOngoingQuest(); }
  /// Tells the quest list and the map's badge which quests have just opened.
  static void AnnounceNewQuests(const std::vector<std::string>& openBefore);

  void ListenForCosts();
  void OnPlayerDataLoadedEvent(const PlayerDataLoadedEvent& event);
  void OnRegionDataLoadedEvent(const RegionDataLoadedEvent& event);
  void LoadEnergyVariant(const std::string& variant);
  void ApplyEnergyOverrides() const;

  std::string _ongoingQuestId;
  std::string _sequence;                               // of the ongoing quest; empty until it plays
  std::map<std::string, int> _energyEconomyOverrides;  // by quest; empty until a file was read
};
