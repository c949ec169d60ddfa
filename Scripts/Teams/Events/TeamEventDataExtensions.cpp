#include "Scripts/Teams/Events/TeamEventDataExtensions.h"

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace TeamEventDataExtensions {

constexpr int Unlimited = 10000;

int GetCompletedTaskCount(const TeamEventData* event) {
  return static_cast<int>(GetPersonalLogTasks(event).size());
}

int GetCompletedExtraTaskCount(const TeamEventData* event) {
  return event ? std::max(0, GetCompletedTaskCount(event) - event->MaxTasksPerUser) : 0;
}

int GetRemainingTaskCount(const TeamEventData* event) {
  if (!event) return 0;
  if (!event->PaidTaskCosts.empty() && event->MaxExtraTasksPerUser == -1) return Unlimited;
  return event->MaxTasksPerUser + event->MaxExtraTasksPerUser - GetCompletedTaskCount(event);
}

int GetExtraTaskCost(const TeamEventData* event) {
  if (!event) return 0;
  const std::vector<int>& costs = event->PaidTaskCosts;
  if (costs.empty()) return event->ExtraTaskCost;
  auto bought = static_cast<std::size_t>(GetCompletedExtraTaskCount(event));
  return costs[std::min(bought, costs.size() - 1)];
}

bool IsTaskAffordable(const TeamEventData* event) {
  return event && PlayerPersistenceManager::Instance()->GetItemBalance(Constants::HardCurrencyId) >=
                      GetExtraTaskCost(event);
}

bool HasTask(const TeamEventData* event) {
  return event && std::ranges::any_of(event->Tasks, &TeamEventTask::IsClaimedByPlayer);
}

int GetTeamRank(const TeamEventData* event) {
  if (!event) return 0;
  auto own = std::ranges::find(event->Leaderboard, TeamManager::Instance().TeamId(),
                               &TeamLeaderboardEntry::UserId);
  return own == event->Leaderboard.end() ? 0 : own->Rank;
}

std::vector<TeamEventCompletedTask> GetPersonalLogTasks(const TeamEventData* event) {
  std::vector<TeamEventCompletedTask> own;
  if (event)
    std::ranges::copy_if(event->CompletedTasks, std::back_inserter(own),
                         &TeamEventCompletedTask::IsClaimedByPlayer);
  return own;
}

}  // namespace TeamEventDataExtensions

namespace TeamEventConfigExtensions {
namespace {

/// Units of objectives that the event does not know are worth nothing.
int PointsOf(const TeamEventConfig& event, const std::map<std::string, int>& units) {
  int points = 0;
  for (const auto& [objective, count] : units) {
    auto known = event.Objectives.find(objective);
    if (known != event.Objectives.end()) points += count * known->second.Points;
  }
  return points;
}

}  // namespace

int GetTaskObjectivePoints(const TeamEventConfig& event, const TeamEventTask& order) {
  int times = order.TimeLimitSeconds > 0 ? std::max(event.TimedTaskMultiplier, 1) : 1;
  return times * PointsOf(event, order.Objectives);
}

int GetActiveTaskProgress(const TeamEventConfig& event) {
  return PointsOf(event, PlayerEventData::GetEventData(event.Id).progress);
}

bool IsTeamEventEnded() {
  const auto& event = TeamManager::Instance().TeamEventData();
  return event && event->IsExpired() && !event->IsDataExpired();
}

bool IsTeamEventExpired() {
  const auto& event = TeamManager::Instance().TeamEventData();
  return event && event->IsExpired();
}

}  // namespace TeamEventConfigExtensions
