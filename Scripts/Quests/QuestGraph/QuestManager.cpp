#include "Scripts/Quests/QuestGraph/QuestManager.h"

#include <algorithm>
#include <ranges>
#include <set>

#include "Engine/Core/Format.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/Actions/PlayingScene.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Framework/UIManager.h"

using ListExtensions::Contains;

namespace {

/// Logs an error if there is no player yet.
bool HasPlayer() {
  if (PlayerPersistenceManager::Exists()) return true;
  DebugLog::LogError("PlayerPersistenceManager has not been initialized");
  return false;
}

/// Whether the player has left the map for a level, or the game restarts.
bool HasLeftMap() {
  bool isInLevel = GameSceneManager::Exists() &&
                   GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  return isInLevel || !MapController::Exists();
}

bool IsMapFree() {
  bool isLeaving = GameSceneManager::Exists() && GameSceneManager::Instance()->IsLoadingScene();
  return !isLeaving && !PlayingScene::IsOn() && UIManager::Instance()->IsHUDClear();
}

/// Another scene can run on for a second after its last popup. One that shows nothing for
/// `Patience` seconds is given up, because the player waits.
Task<> AwaitFreeMap() {
  constexpr double Patience = 5;
  double lastSign = Clock::Now();
  for (; !HasLeftMap() && !IsMapFree(); co_await NextFrame()) {
    bool isTalking = DialogPanelController::Exists() && DialogPanelController::Instance()->IsOpen();
    if (isTalking || !UIManager::Instance()->IsHUDClear()) lastSign = Clock::Now();
    if (Clock::Now() - lastSign > Patience) PlayingScene::GiveUp();
  }
}

/// Visits quests depth first, beginning with the last of `first`, and none beyond `last`. An
/// unknown id ends the walk.
void Walk(const QuestManager::Quests& quests, const std::vector<std::string>& first,
          const std::string& last,
          const std::function<void(const std::string&, const QuestData&)>& onDiscover) {
  std::vector<std::string> ahead;
  auto add = [&](const auto& ids) {
    for (const std::string& id : ids) {
      if (!quests.contains(id)) {
        DebugLog::LogError("Invalid quest line: " + id);
        return false;
      }
      ahead.push_back(id);
    }
    return true;
  };
  std::set<std::string> visited;
  bool isValid = add(first);
  while (isValid && !ahead.empty()) {
    std::string id = std::move(ahead.back());
    ahead.pop_back();
    if (!visited.insert(id).second) continue;
    const QuestData& quest = quests.at(id);
    onDiscover(id, quest);
    if (id != last) isValid = add(quest.NextQuests | std::views::reverse);
  }
}

/// False if the sequence's graph cannot be read: it would never end.
bool Play(const Asset<Template>& sequence) {
  Ref<SceneObject> made = Templates::Make(sequence);
  Ref<Graph> graph = made ? made->Get<Graph>() : nullptr;
  return graph && !graph->StartState().empty();
}

RegionDataManager& Regions() { return RegionDataManager::Instance(); }

/// Counts the quests from `startQuestIds` to `endQuestId`, both included.
void QuestDistance(const QuestManager::Quests& quests,
                   const std::vector<std::string>& startQuestIds, const std::string& endQuestId,
                   QuestRewardProgressionData& progression) {
  Walk(quests, startQuestIds, endQuestId, [&](const std::string& id, const QuestData&) {
    ++progression.totalQuestsBetweenRewards;
    if (IsQuestCompleted(id)) ++progression.completedQuestsBetweenRewards;
  });
}

}  // namespace

void QuestManager::Init() {
  Events::AddListener(this, &QuestManager::OnRestart);
  ListenForCosts();
}

// The ongoing quest.

Asset<Template> QuestManager::GetQuestTemplate(const std::string& questId) {
  const RegionDataManager::Region& region = Regions().CurrentRegion();
  if (!region) {
    DebugLog::LogError("Current region is not initialized");
    return {};
  }
  if (!region->Quests.contains(questId)) {
    DebugLog::LogError("Current region does not contain quest " + questId);
    return {};
  }
  const QuestData& quest = region->Quests.at(questId);
  if (ThePlayer().EnergyBalance() < quest.EnergyCost) return {};
  if (IsQuestCompleted(questId)) {
    DebugLog::LogError("Quest is already marked complete " + questId);
    return {};
  }
  Asset<Template> sequence = ContentManager::Instance()->GetAsset(quest.QuestContentId);
  if (!sequence) {
    DebugLog::LogError("Cannot find the sequence of quest " + questId);
    return {};
  }
  _ongoingQuestId = questId;
  _sequence.clear();
  Events::Raise(QuestStartedEvent());
  return sequence;
}

void QuestManager::PlaySequence(const Asset<Template>& sequence) {
  PlayOnFreeMap(sequence, Instance()._ongoingQuestId);
}

/// Something due before the purchase can come first. If it leads the player into a level, the quest
/// stays open.
Task<> QuestManager::PlayOnFreeMap(Asset<Template> sequence, std::string questId) {
  co_await AwaitFreeMap();
  if (Instance()._ongoingQuestId != questId) co_return;
  if (HasLeftMap()) co_return Instance().DropOngoingQuest();
  int map = Regions().HighestAvailableMap();
  // If the region cannot be downloaded, the player is taken back to one without this quest.
  auto play = [sequence, questId] {
    bool isOffered = Regions().CurrentRegion()->Quests.contains(questId);
    Instance()._sequence = sequence.Key();
    Events::AddListener(&Instance(), &QuestManager::OnQuestSequenceComplete);
    if (!isOffered || !Play(sequence)) Instance().DropOngoingQuest();
  };
  if (MapController::Instance()->CurrentMapId() == map)
    play();
  else
    MapController::Instance()->LoadNewMap(map, play);
}

void QuestManager::OnQuestSequenceComplete(const DialogSequenceEvent& event) {
  if (event.Type == DialogSequenceEvent::EventType::SequenceComplete && IsPlaying(event.Sequence))
    CompleteOngoingQuest(event.SelectedProp, event.SelectedConfig);
}

void QuestManager::CompleteOngoingQuest(const std::string& selectedProp, int selectedConfig) {
  if (!InQuestSequence()) return;
  Events::RemoveListener(this, &QuestManager::OnQuestSequenceComplete);
  std::vector<std::string> openBefore = GetInProgressQuests();
  std::string id = _ongoingQuestId;
  RegionDataManager::Region region = Regions().CurrentRegion();
  ThePlayer().RequestCompleteQuests(id, selectedProp, selectedConfig, false, true);
  bool isCompleted = IsQuestCompleted(id);
  if (isCompleted) {
    bool endsRegion = IsEndOfZoneQuest(*region, id, false);
    ThePlayer().PlayerSessionData().JustCompletedQuestId = endsRegion ? "" : id;
    if (endsRegion) Regions().TryCompleteCurrentRegion();
  }
  _ongoingQuestId.clear();
  if (isCompleted) AnnounceNewQuests(openBefore);
}

/// Announces only the first part of a task in several parts.
void QuestManager::AnnounceNewQuests(const std::vector<std::string>& openBefore) {
  std::vector<std::string> unlocked = GetInProgressQuests();
  const Quests& quests = Regions().CurrentRegion()->Quests;
  std::erase_if(unlocked, [&](const std::string& id) {
    const std::vector<std::string>& parts = quests.at(id).MultiParts;
    return Contains(openBefore, id) || (!parts.empty() && parts.front() != id);
  });
  ThePlayer().PlayerSessionData().NewlyUnlockedQuests = unlocked;
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  if (display) display->NotifyNewQuests(unlocked);
}

/// A dropped quest costs nothing, so the display shows all of the player's stars again.
void QuestManager::DropOngoingQuest() {
  Events::RemoveListener(this, &QuestManager::OnQuestSequenceComplete);
  if (std::exchange(_ongoingQuestId, "").empty()) return;
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  if (display && HasPlayer()) display->UpdateStars();
}

// The graph.

std::vector<std::string> QuestManager::FindRootQuests(const Quests& quests) {
  std::set<std::string> later;
  for (const auto& [id, quest] : quests)
    later.insert(quest.NextQuests.begin(), quest.NextQuests.end());
  std::vector<std::string> roots;
  for (const auto& [id, quest] : quests) {
    if (!later.contains(id)) roots.push_back(id);
  }
  return roots;
}

void QuestManager::SearchQuests(
    const Quests& quests, const std::vector<std::string>& rootQuests,
    const std::function<void(const std::string&, const QuestData&)>& onDiscover) {
  Walk(quests, rootQuests, ExperimentManager::Instance().MaxAvailableQuest(), onDiscover);
}

std::vector<std::string> QuestManager::GetInProgressQuests(
    QuestRewardProgressionData* rewardProgression) {
  if (Regions().CurrentRegion())
    return GetInProgressQuests(*Regions().CurrentRegion(), rewardProgression);
  DebugLog::LogError("RegionData is null");
  return {};
}

std::vector<std::string> QuestManager::GetInProgressQuests(
    const RegionData& region, QuestRewardProgressionData* rewardProgression) {
  if (!HasPlayer()) return {};
  std::vector<std::string> open;
  std::set<std::string> blocked;
  std::string nextChest, lastChest;
  std::vector<std::string> roots = FindRootQuests(region.Quests);
  SearchQuests(region.Quests, roots, [&](const std::string& id, const QuestData& quest) {
    bool isCompleted = IsQuestCompleted(id), hasChest = !quest.QuestRewards.empty();
    if (hasChest && isCompleted) lastChest = id;
    if (hasChest && !isCompleted && nextChest.empty()) nextChest = id;
    if (isCompleted) return;
    open.push_back(id);
    blocked.insert(quest.NextQuests.begin(), quest.NextQuests.end());
  });
  std::erase_if(open, [&](const std::string& id) { return blocked.contains(id); });
  if (!rewardProgression) return open;

  *rewardProgression = {};
  if (nextChest.empty()) return open;
  rewardProgression->nextQuestRewardBundleId = region.Quests.at(nextChest).QuestRewards;
  QuestDistance(region.Quests, lastChest.empty() ? roots : region.Quests.at(lastChest).NextQuests,
                nextChest, *rewardProgression);
  return open;
}

// The end of a region.

bool QuestManager::IsEndOfZoneQuest(const RegionData& region, const std::string& questId,
                                    bool skipLog) {
  if (region.Quests.contains(questId)) return region.Quests.at(questId).EndofZone;
  if (!skipLog)
    DebugLog::LogError(Format("Quest {0} not found in region {1}", questId, region.DataId));
  return false;
}

bool QuestManager::IsRegionEndofZoneQuestCompleted(const RegionData& region) {
  if (!HasPlayer()) return false;
  auto end =
      std::ranges::find_if(region.Quests, [](const auto& entry) { return entry.second.EndofZone; });
  return end != region.Quests.end() && IsQuestCompleted(end->first);
}
