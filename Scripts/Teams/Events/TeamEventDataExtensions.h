#pragma once

#include <vector>

struct TeamEventCompletedTask;
struct TeamEventConfig;
struct TeamEventData;
struct TeamEventTask;

/// What follows for the player from the record of his team's event; there may be none.
namespace TeamEventDataExtensions {

/// Orders that he has filled.
int GetCompletedTaskCount(const TeamEventData* event);
int GetCompletedExtraTaskCount(const TeamEventData* event);
/// That he may still take, free and bought ones.
int GetRemainingTaskCount(const TeamEventData* event);
/// The price of his next bought order.
int GetExtraTaskCost(const TeamEventData* event);
bool IsTaskAffordable(const TeamEventData* event);
/// He holds an order.
bool HasTask(const TeamEventData* event);
/// 0 while his team is not ranked.
int GetTeamRank(const TeamEventData* event);
std::vector<TeamEventCompletedTask> GetPersonalLogTasks(const TeamEventData* event);

}  // namespace TeamEventDataExtensions

/// What an order is worth. The back end reckons by the same rule.
namespace TeamEventConfigExtensions {

int GetTaskObjectivePoints(const TeamEventConfig& event, const TeamEventTask& order);
/// Of what the player has filled of his order so far.
int GetActiveTaskProgress(const TeamEventConfig& event);
/// Over, with results to see.
bool IsTeamEventEnded();
bool IsTeamEventExpired();

}  // namespace TeamEventConfigExtensions
