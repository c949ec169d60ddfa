#pragma once

#include <string>
#include <vector>

struct Request;
struct TeamEventRun;

/// A team's place on a board.
struct TeamPlace {
  std::string team, name, symbolId;
  int points = 0;
  std::int64_t reached = 0;  ///< the earlier of equal teams comes first
  int rank = 0;              ///< never shared
};

/// Teams of one tier that are ranked together: real players' teams, and village teams in the
/// remaining places.
namespace TeamGroup {

/// Returns the group in which the team plays from now on.
std::string Join(const Request& request, const TeamEventRun& run, const std::string& team,
                 int tier);
/// The best first. After the event, as they were at its end.
std::vector<TeamPlace> Places(const Request& request, const TeamEventRun& run,
                              const std::string& group);

/// Sorts the places and sets their ranks.
void Rank(std::vector<TeamPlace>& places);

}  // namespace TeamGroup
