#pragma once

#include <string>
#include <vector>

/// Mail of the signed-in user that is paid, but not yet claimed at the back end. Kept for the next
/// run of the game.
namespace PendingMailClaims {

std::vector<std::string> All();
bool Contains(const std::string& mailId);
void Add(const std::vector<std::string>& mailIds);
void Remove(const std::vector<std::string>& mailIds);

}  // namespace PendingMailClaims
