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

/// What a team has brought in the one that is on; 0 when none is.
int ScoreOf(const Request& request, const std::string& team);
/// The team's place in the latest that has ended; 0 without one.
int LatestRank(const Request& request, const std::string& team);
/// A board's, as the game reads them.
Value Rows(const Request& request, const std::vector<TeamPlace>& places);

/// Takes a stored team into the one that is on, if any.
void Start(const Request& request, const Team& team);
/// Rewards it for those that have ended, each once.
void SettleEnded(const Request& request, const Team& team);

}  // namespace Championship
