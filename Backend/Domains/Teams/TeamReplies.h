#pragma once

#include <string>

#include "Backend/Server/Domain.h"

struct Team;
struct TeamMember;

/// Teams and their members as the game reads them.
namespace TeamReplies {

/// A team as anybody may see it, with its members.
Value TeamInfo(const Request& request, const Team& team);
/// As the caller, who is in it, sees it: who wants to join only if he can answer, and who may not
/// join only if he leads.
Value OwnTeam(const Request& request, const Team& team);
/// The caller's; an empty map when he has none.
Value OwnTeam(const Request& request);

/// Who a message is from.
Value Sender(const Request& request, const std::string& userId);

}  // namespace TeamReplies
