#pragma once

#include <string>

struct TeamMemberProfile;

/// The members of the player's team, as entries of the chat know them.
namespace Teammate {

/// None for who has left, or never was here.
const TeamMemberProfile* Find(const std::string& userId);
/// Or says that he has left.
void OpenProfile(const std::string& userId);

}  // namespace Teammate
