#pragma once

#include <string_view>

namespace Files {

/// Whether a path from outside can only lead to a place below the folder from which it starts.
bool IsPlainPath(std::string_view path);

}  // namespace Files
