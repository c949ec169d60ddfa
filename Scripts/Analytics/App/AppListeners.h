#pragma once

namespace AnalyticsManager {

/// Records the application's own events.
void ListenToApp();

}  // namespace AnalyticsManager
