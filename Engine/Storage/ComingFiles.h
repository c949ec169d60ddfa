#pragma once

#include <string>
#include <string_view>

namespace Files {

/// Whether the content build will still make this file of `folder`. At the first start, the build
/// runs beside the game. False once the build has ended, even if it failed. Can be called on any
/// thread.
bool IsComing(const std::string& folder, std::string_view file);

}  // namespace Files
