#pragma once

#include <vector>

#include "Scripts/Teams/Events/TeamEventData.h"

/// The standing of the player and their team in a team event. `data` may be null.
namespace TeamEventDataExtensions {

/// Orders that the player has filled.
int GetCompletedTaskCount(const TeamEventData* data);
int GetCompletedExtraTaskCount(const TeamEventData* data);
/// How many more the player may fill; a great number if there is no limit.
int GetRemainingTaskCount(const TeamEventData* data);
/// The price of the next bought order, in coins.
int GetExtraTaskCost(const TeamEventData* data);
bool IsTaskAffordable(const TeamEventData* data);
bool HasTask(const TeamEventData* data);
/// 0 if the team is not on the board.
int GetTeamRank(const TeamEventData* data);
std::vector<TeamEventCompletedTask> GetPersonalLogTasks(const TeamEventData* data);

}  // namespace TeamEventDataExtensions
