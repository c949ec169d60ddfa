#pragma once

#include <string>
#include <vector>

/// Mail of the signed-in user that has been taken in at once and is still to be claimed at the back
/// end. It is kept on the device: a game that is closed in between must not pay it again.
namespace PendingMailClaims {

std::vector<std::string> All();
bool Contains(const std::string& mailId);
void Add(const std::vector<std::string>& mailIds);
void Remove(const std::vector<std::string>& mailIds);

}  // namespace PendingMailClaims
