#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Domains/Teams/Team.h"

struct Request;

/// The neighbours' own teams, of `Data/NeighbourTeams.json`. They follow from the village and the
/// time. A team is stored only from when a real player joins it or applies.
namespace VillageTeams {

/// All village teams that are not stored.
std::vector<Team> All(const Request& request);
bool IsOne(const std::string& teamId);
/// All village teams, stored or not, without their members; none before the neighbours have moved
/// in.
std::vector<Team> Outlines(const Request& request);
std::optional<Team> Find(const Request& request, const std::string& teamId);
/// Neighbours of at least this level who are in no team.
std::vector<std::string> Loners(const Request& request, int minLevel);

}  // namespace VillageTeams
