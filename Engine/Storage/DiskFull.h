#pragma once

#include <string_view>

namespace Files {

/// Whether the problem of a failed write is that there was no room.
bool IsDiskFull(std::string_view problem);

}  // namespace Files
