#pragma once

#include <set>
#include <string>

/// What the map announces at its edges: each notice with its words and pictures, without the time
/// that is left.
namespace Announcements {

std::set<std::string> All();

}  // namespace Announcements
