#pragma once

#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

/// Who plays with whom: those whom an invitation has brought together, and neighbours who befriend
/// a player from some level on.
namespace Friends {

Domain Describe();

/// By their user ids.
std::vector<std::string> Of(const Request& request);
/// Each of the other, for good.
void Befriend(const Request& request, const std::string& userId);

}  // namespace Friends
