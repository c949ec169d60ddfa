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

/// How far the player is on the way from one chest to the next.
struct QuestRewardProgressionData {
  std::string nextQuestRewardBundleId;  ///< empty when no chest is ahead
  int totalQuestsBetweenRewards = 0;
  int completedQuestsBetweenRewards = 0;
};

/// The quests that the player buys with stars: which are open, which one plays its sequence, and
/// what they cost him.
class QuestManager : public SingletonObject<QuestManager> {
 public:
  using Quests = ItemMap<QuestData>;

  void Init();

  // The one that has been bought and is not done yet.

  /// Empty for none.
  const std::string& OngoingQuestId() const { return _ongoingQuestId; }
  /// A quest plays its sequence; nothing else is to be shown.
  bool InQuestSequence() const { return !_ongoingQuestId.empty(); }
  /// Whether this is its sequence, which has begun.
  bool IsPlaying(const std::string& sequence) const {
    return InQuestSequence() && sequence == _sequence;
  }
  /// Begins a quest of the current region and answers the sequence that whoever asks has to play;
  /// none when the quest cannot begin. Its stars are spent when it completes.
  Asset<Template> GetQuestTemplate(const std::string& questId);
  /// Plays a sequence on the last map that the player has reached, where his quests lie.
  static void PlaySequence(const Asset<Template>& sequence);
  /// With the look that was chosen for a decoration, if there is one.
  void CompleteOngoingQuest(const std::string& selectedProp, int selectedConfig);
  /// Its sequence has ended too early: it stays open, and costs nothing.
  void DropOngoingQuest();

  // Which are open.

  /// Those of the current region that the player can buy now.
  static std::vector<std::string> GetInProgressQuests(
      QuestRewardProgressionData* rewardProgression = nullptr);
  static std::vector<std::string> GetInProgressQuests(
      const RegionData& region, QuestRewardProgressionData* rewardProgression = nullptr);
  /// Those to which no other leads.
  static std::vector<std::string> FindRootQuests(const Quests& quests);
  /// Follows each way to its end before the next, and none past the last quest that is released.
  static void SearchQuests(
      const Quests& quests, const std::vector<std::string>& rootQuests,
      const std::function<void(const std::string&, const QuestData&)>& onDiscover);

  /// False for a quest of another region, after an error line unless `skipLog`.
  static bool IsEndOfZoneQuest(const RegionData& region, const std::string& questId, bool skipLog);
  static bool IsRegionEndofZoneQuestCompleted(const RegionData& region);

  // What they cost (QuestCosts.cpp)

  /// The costs that remote configuration gives to new players.
  std::string EnergyEconomyVariant;

 private:
  static Task<> PlayOnFreeMap(Asset<Template> sequence, std::string questId);
  void OnQuestSequenceComplete(const DialogSequenceEvent& event);
  void OnRestart(const ApplicationRestartEvent& event) { DropOngoingQuest(); }
  /// What the completion of a quest has opened, for the quest list and the map's badge.
  static void AnnounceNewQuests(const std::vector<std::string>& openBefore);

  void ListenForCosts();
  void OnPlayerDataLoadedEvent(const PlayerDataLoadedEvent& event);
  void OnRegionDataLoadedEvent(const RegionDataLoadedEvent& event);
  void LoadEnergyVariant(const std::string& variant);
  void ApplyEnergyOverrides() const;

  std::string _ongoingQuestId;
  std::string _sequence;                               // that it plays; empty until it begins
  std::map<std::string, int> _energyEconomyOverrides;  // by quest; none before a file was read
};
