#pragma once

#include <optional>
#include <string>

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// Finds teams, whether they are stored or only the village's.
namespace TeamSearch {

std::map<std::string, Domain::Function> Functions();

std::optional<Team> Find(const Request& request, const std::string& teamId);
/// An open and, if possible, lively one that takes the caller.
std::optional<Team> FindOpen(const Request& request);

}  // namespace TeamSearch
