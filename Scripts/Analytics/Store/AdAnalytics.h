#pragma once

#include <string>

enum class AdPlacement : int;

namespace AnalyticsManager {

/// An empty source and the error code 0 are left out.
void RecordAdEvent(const std::string& eventType, const std::string& adType, AdPlacement placement,
                   const std::string& source = "", int errorCode = 0);
/// Called when no more advertisements are shown; `type` says for how long.
void RecordAdCapEvent(const std::string& type, int adsSeen, int adsCap, AdPlacement placement);

}  // namespace AnalyticsManager
