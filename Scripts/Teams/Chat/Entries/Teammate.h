#pragma once

#include <string>

struct TeamMemberProfile;

/// The members of the player's team, for chat entries.
namespace Teammate {

/// Null if the user is not a member.
const TeamMemberProfile* Find(const std::string& userId);
/// Opens the profile, or says that the member has left.
void OpenProfile(const std::string& userId);

}  // namespace Teammate
