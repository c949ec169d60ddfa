#pragma once

#include <string>

#include "Backend/Server/Domain.h"

struct Team;
struct TeamMember;

/// Teams and their members as the game reads them.
namespace TeamReplies {

/// A team as anybody may see it, with its members.
Value TeamInfo(const Request& request, const Team& team);
/// As the caller, a member, sees it: with applicants for those who can answer them, and with
/// blocked users for the leader.
Value OwnTeam(const Request& request, const Team& team);
/// The caller's team; an empty map if there is none.
Value OwnTeam(const Request& request);

Value Sender(const Request& request, const std::string& userId);

}  // namespace TeamReplies
