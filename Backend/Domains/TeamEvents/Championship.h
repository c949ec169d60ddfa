#pragma once

#include <string>
#include <vector>

#include "Backend/Domains/TeamEvents/TeamGroup.h"
#include "Backend/Server/Domain.h"

struct CalendarRun;
struct Team;

/// Four weeks of team events, in which all teams are ranked.
namespace Championship {

constexpr const char* Family = "globalTeamEventConfig";

Competition Describe();

/// The team's points in the championship that is on; 0 if there is none.
int ScoreOf(const Request& request, const std::string& team);
/// The team's rank in the latest championship that has ended; 0 if it has none.
int LatestRank(const Request& request, const std::string& team);
/// The rows of a leaderboard, as the game reads them.
Value Rows(const Request& request, const std::vector<TeamPlace>& places);

/// Enters a stored team in the championship that is on, if any.
void Start(const Request& request, const Team& team);
/// Rewards the team for championships that have ended, each once.
void SettleEnded(const Request& request, const Team& team);

}  // namespace Championship
