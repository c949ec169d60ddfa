#pragma once

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// Who joins a team, and who leaves it.
namespace TeamMembership {

std::map<std::string, Domain::Function> Functions();

/// Refuses callers whom the team has blocked or whose invite is void: only its leader can invite
/// into a private team.
void CheckWelcome(const Request& request, const Team& team, const std::string& code);

/// The caller leads the new team.
void Found(const Request& request, const Team& team);
/// Adds the caller, who is in no team, without checks. `by` has invited them.
void Join(const Request& request, const Team& team, const std::string& by = "");
/// Removes a member. `reason` is a name of the game's `TeamMessageType`. A leader gets a successor,
/// and an empty team is removed.
void Leave(const Request& request, const std::string& userId, const char* reason,
           const std::string& by = "");

/// Removes members who have been away for too long.
void DropAbsent(const Request& request, const Team& team);

}  // namespace TeamMembership
