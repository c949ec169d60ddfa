#pragma once

struct TeamEventConfig;
struct TeamEventTask;

/// The points of orders, by the same rule as the back end's.
namespace TeamEventConfigExtensions {

int GetTaskObjectivePoints(const TeamEventConfig& event, const TeamEventTask& order);
/// The points of what the player has done for the order so far.
int GetActiveTaskProgress(const TeamEventConfig& event);
/// Whether the event is over and its results can be seen.
bool IsTeamEventEnded();
bool IsTeamEventExpired();

}  // namespace TeamEventConfigExtensions
