#pragma once

#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

/// Friendships between players: by invitation, and with neighbours, who befriend a player from some
/// level on.
namespace Friends {

Domain Describe();

/// The user ids of the caller's friends.
std::vector<std::string> Of(const Request& request);
/// Makes the caller and another user friends of each other, for good.
void Befriend(const Request& request, const std::string& userId);

}  // namespace Friends
