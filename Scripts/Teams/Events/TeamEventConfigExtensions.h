#pragma once

struct TeamEventConfig;
struct TeamEventTask;

/// What an order is worth. The back end reckons by the same rule.
namespace TeamEventConfigExtensions {

int GetTaskObjectivePoints(const TeamEventConfig& event, const TeamEventTask& order);
/// Of what the player has filled of his order so far.
int GetActiveTaskProgress(const TeamEventConfig& event);
/// Over, with results to see.
bool IsTeamEventEnded();
bool IsTeamEventExpired();

}  // namespace TeamEventConfigExtensions
