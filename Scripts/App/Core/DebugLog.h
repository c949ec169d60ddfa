#pragma once

#include <string_view>

/// The game's way to its log. Plain information goes to the engine's log directly.
namespace DebugLog {

void LogWarning(std::string_view message);
void LogError(std::string_view message);

}  // namespace DebugLog
