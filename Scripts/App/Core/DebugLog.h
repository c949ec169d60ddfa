#pragma once

#include <string_view>

/// Logs warnings and errors. Plain information goes directly to the engine's `Log`.
namespace DebugLog {

void LogWarning(std::string_view message);
void LogError(std::string_view message);

}  // namespace DebugLog
