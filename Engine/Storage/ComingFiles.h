#pragma once

#include <string>
#include <string_view>

namespace Files {

/// Whether the content build, which fills `folder`, still has to make this file of it: at a first
/// start it goes on beside the game. False once it has ended, however it did. From any thread.
bool IsComing(const std::string& folder, std::string_view file);

}  // namespace Files
