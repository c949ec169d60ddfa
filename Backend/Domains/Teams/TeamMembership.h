#pragma once

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// Who comes into a team and who leaves it.
namespace TeamMembership {

std::map<std::string, Domain::Function> Functions();

/// Refuses a caller whom the team has blocked, or whose invite is void: into a private team, only
/// its leader invites.
void CheckWelcome(const Request& request, const Team& team, const std::string& code);

/// The caller leads the new team.
void Found(const Request& request, const Team& team);
/// The caller, who is in no team, joins one; nothing is checked. "by" has invited him.
void Join(const Request& request, const Team& team, const std::string& by = "");
/// Takes a member out, for a reason that is a name of the game's `TeamMessageType`. A leader is
/// followed by another, and an empty team ends.
void Leave(const Request& request, const std::string& userId, const char* reason,
           const std::string& by = "");

/// Takes out who has been away for too long.
void DropAbsent(const Request& request, const Team& team);

}  // namespace TeamMembership
