#include "Scripts/Teams/Events/TeamEventDataExtensions.h"

#include <algorithm>

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace TeamEventDataExtensions {
namespace {

constexpr int WithoutLimit = 10000;

}  // namespace

std::vector<TeamEventCompletedTask> GetPersonalLogTasks(const TeamEventData* data) {
  std::vector<TeamEventCompletedTask> own;
  if (data)
    std::ranges::copy_if(data->CompletedTasks, std::back_inserter(own),
                         &TeamEventCompletedTask::IsClaimedByPlayer);
  return own;
}

int GetCompletedTaskCount(const TeamEventData* data) {
  return static_cast<int>(GetPersonalLogTasks(data).size());
}

int GetCompletedExtraTaskCount(const TeamEventData* data) {
  return data ? std::max(0, GetCompletedTaskCount(data) - data->MaxTasksPerUser) : 0;
}

int GetRemainingTaskCount(const TeamEventData* data) {
  if (!data) return 0;
  if (!data->PaidTaskCosts.empty() && data->MaxExtraTasksPerUser == -1) return WithoutLimit;
  return data->MaxTasksPerUser + data->MaxExtraTasksPerUser - GetCompletedTaskCount(data);
}

int GetExtraTaskCost(const TeamEventData* data) {
  if (!data) return 0;
  const std::vector<int>& costs = data->PaidTaskCosts;
  if (costs.empty()) return data->ExtraTaskCost;
  return costs[std::min<std::size_t>(GetCompletedExtraTaskCount(data), costs.size() - 1)];
}

bool IsTaskAffordable(const TeamEventData* data) {
  return data && ThePlayer().HardCurrencyBalance() >= GetExtraTaskCost(data);
}

bool HasTask(const TeamEventData* data) {
  return data && std::ranges::any_of(data->Tasks, &TeamEventTask::IsClaimedByPlayer);
}

int GetTeamRank(const TeamEventData* data) {
  if (!data) return 0;
  auto team = std::ranges::find(data->Leaderboard, TeamManager::Instance().TeamId(),
                                &TeamLeaderboardEntry::UserId);
  return team == data->Leaderboard.end() ? 0 : team->Rank;
}

}  // namespace TeamEventDataExtensions
