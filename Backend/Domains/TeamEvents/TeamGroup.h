#pragma once

#include <string>
#include <vector>

struct Request;
struct TeamEventRun;

/// A team's place on a board.
struct TeamPlace {
  std::string team, name, symbolId;
  int points = 0;
  std::int64_t reached = 0;  ///< of equal ones the earlier comes first
  int rank = 0;              ///< nobody shares one
};

/// Teams of one tier that are ranked together: real players' ones, and neighbours' in the places
/// that are left.
namespace TeamGroup {

/// The one in which a team plays from now on.
std::string Join(const Request& request, const TeamEventRun& run, const std::string& team,
                 int tier);
/// The best first; after the end as they were then.
std::vector<TeamPlace> Places(const Request& request, const TeamEventRun& run,
                              const std::string& group);

/// Sorts and numbers them.
void Rank(std::vector<TeamPlace>& places);

}  // namespace TeamGroup
