#include "Scripts/Quests/QuestGraph/QuestManager.h"

#include <algorithm>
#include <ranges>
#include <set>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Regions/RegionData.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

using ListExtensions::Contains;

namespace {

/// None, after an error line, before there is a player.
const std::vector<std::string>* CompletedQuests() {
  if (PlayerPersistenceManager::Exists())
    return &PlayerPersistenceManager::Instance()->PlayerData().completedQuests;
  DebugLog::LogError("PlayerPersistenceManager has not been initialized");
  return nullptr;
}

}  // namespace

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
    const Quests& quests, std::vector<std::string> rootQuests,
    const std::function<void(const std::string&, const QuestData&)>& onDiscover) {
  std::set<std::string> visited;
  while (!rootQuests.empty()) {
    std::string id = std::move(rootQuests.back());
    rootQuests.pop_back();
    if (!visited.insert(id).second) continue;
    const QuestData& quest = quests.at(id);
    onDiscover(id, quest);
    if (id == ExperimentManager::Instance().MaxAvailableQuest()) continue;
    for (const std::string& next : quest.NextQuests | std::views::reverse) {
      if (!quests.contains(next)) return DebugLog::LogError("Invalid quest line: " + next);
      rootQuests.push_back(next);
    }
  }
}

std::vector<std::string> QuestManager::GetInProgressQuests(const RegionData& region) {
  const std::vector<std::string>* completed = CompletedQuests();
  if (!completed) return {};
  std::vector<std::string> open;
  std::set<std::string> blocked;
  SearchQuests(region.Quests, FindRootQuests(region.Quests),
               [&](const std::string& id, const QuestData& quest) {
                 if (Contains(*completed, id)) return;
                 open.push_back(id);
                 blocked.insert(quest.NextQuests.begin(), quest.NextQuests.end());
               });
  std::erase_if(open, [&](const std::string& id) { return blocked.contains(id); });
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
  const std::vector<std::string>* completed = CompletedQuests();
  if (!completed) return false;
  auto end =
      std::ranges::find_if(region.Quests, [](const auto& entry) { return entry.second.EndofZone; });
  return end != region.Quests.end() && Contains(*completed, end->first);
}
