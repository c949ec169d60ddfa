#pragma once

#include <vector>

#include "Scripts/Teams/Events/TeamEventData.h"

/// How the player and his team stand in a team event. There may be none.
namespace TeamEventDataExtensions {

/// Orders that the player has filled.
int GetCompletedTaskCount(const TeamEventData* data);
int GetCompletedExtraTaskCount(const TeamEventData* data);
/// How many more the player may fill; very many when they have no limit.
int GetRemainingTaskCount(const TeamEventData* data);
/// In coins, of the next order that is bought.
int GetExtraTaskCost(const TeamEventData* data);
bool IsTaskAffordable(const TeamEventData* data);
bool HasTask(const TeamEventData* data);
/// 0 when the team is not on the board.
int GetTeamRank(const TeamEventData* data);
std::vector<TeamEventCompletedTask> GetPersonalLogTasks(const TeamEventData* data);

}  // namespace TeamEventDataExtensions
