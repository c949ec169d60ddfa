#pragma once

#include <optional>
#include <string>

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// Finds teams, whether they are stored or only the village's.
namespace TeamSearch {

std::map<std::string, Domain::Function> Functions();

std::optional<Team> Find(const Request& request, const std::string& teamId);
/// A team that takes the caller without an application; a lively one, if possible.
std::optional<Team> FindOpen(const Request& request);

}  // namespace TeamSearch
