#pragma once

#include <string>
#include <vector>

/// Mail of the signed-in user that has been paid and is still to be claimed at the back end, also
/// by the next run of the game.
namespace PendingMailClaims {

std::vector<std::string> All();
bool Contains(const std::string& mailId);
void Add(const std::vector<std::string>& mailIds);
void Remove(const std::vector<std::string>& mailIds);

}  // namespace PendingMailClaims
