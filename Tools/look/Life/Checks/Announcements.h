#pragma once

#include <map>
#include <string>

/// What the map announces at its edges: each notice's words, without numbers.
namespace Announcements {

std::map<std::string, std::string> All();

}  // namespace Announcements
