#include "Scripts/Teams/Records/TeamDataExtensions.h"

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

int OfPlayer(const TeamInfo& team, int TeamMemberProfile::* number) {
  const TeamMemberProfile* player = team.FindMember(AuthManager::Instance().UserId());
  return player ? player->*number : -1;
}

}  // namespace

int TeamDataExtensions::GetPlayerScore(const TeamInfo& team) {
  return OfPlayer(team, &TeamMemberProfile::EventScore);
}

int TeamDataExtensions::GetPlayerLeagueScore(const TeamInfo& team) {
  return OfPlayer(team, &TeamMemberProfile::PlayerEventScore);
}

int TeamDataExtensions::GetPlayerLivesSentCount(const TeamInfo& team) {
  return OfPlayer(team, &TeamMemberProfile::LivesSentCount);
}

const TeamEventCompletedTask* TeamDataExtensions::GetCompletedTaskData(
    const TeamChatMessageData& message) {
  const auto& event = TeamManager::Instance().TeamEventData();
  const Value* index = message.Payload.Entries().Find("taskIndex");
  if (!event || !index) return nullptr;
  std::optional<int> taskIndex = PayloadHelper::FindWholeNumber(message, "taskIndex");
  if (!taskIndex) {
    DebugLog::LogError("Error converting task index! " + index->ToText());
    return nullptr;
  }
  auto task =
      std::ranges::find(event->CompletedTasks, *taskIndex, &TeamEventCompletedTask::TaskIndex);
  return task == event->CompletedTasks.end() ? nullptr : &*task;
}
