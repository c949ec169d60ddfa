#pragma once

#include "Backend/Server/Domain.h"

struct Team;

/// Members ask their team for lives, and give them to each other.
namespace TeamLives {

std::map<std::string, Domain::Function> Functions();

/// By the user who asked, with those who have given a life.
Value OpenRequests(const Request& request, const Team& team);
/// Called when a user has left the team.
void CloseRequest(const Request& request, const std::string& userId);

}  // namespace TeamLives
