#include "Scripts/App/Core/DebugLog.h"

#include "Engine/Core/Log.h"

void DebugLog::LogWarning(std::string_view message) { Log::Warning(message); }
void DebugLog::LogError(std::string_view message) { Log::Error(message); }
