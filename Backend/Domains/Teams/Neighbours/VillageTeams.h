#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Domains/Teams/Team.h"

struct Request;

/// The neighbours' own teams, of `Data/NeighbourTeams.json`. They are only figures, which follow
/// from the village and the time, until a real player comes near one; from then on it is stored.
namespace VillageTeams {

/// Those that are not stored.
std::vector<Team> All(const Request& request);
bool IsOne(const std::string& teamId);
/// All that there ever are, stored or not, without their members; none before the neighbours have
/// moved in.
std::vector<Team> Outlines(const Request& request);
std::optional<Team> Find(const Request& request, const std::string& teamId);
/// Neighbours of at least this level who are in no team.
std::vector<std::string> Loners(const Request& request, int minLevel);

}  // namespace VillageTeams
