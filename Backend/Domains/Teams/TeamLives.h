#pragma once

#include "Backend/Server/Domain.h"

struct Team;

/// Members ask their team for lives, and give them to each other.
namespace TeamLives {

std::map<std::string, Domain::Function> Functions();

/// By the user who has asked, with who has given him one.
Value OpenRequests(const Request& request, const Team& team);
/// When somebody has left his team.
void CloseRequest(const Request& request, const std::string& userId);

}  // namespace TeamLives
