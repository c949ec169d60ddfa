#pragma once

#include <string_view>

namespace Files {

/// Whether a write failed with this problem because the disk is full.
bool IsDiskFull(std::string_view problem);

}  // namespace Files
