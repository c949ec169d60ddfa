#pragma once

namespace AnalyticsManager {

/// Records what the application says of itself on the event bus.
void ListenToApp();

}  // namespace AnalyticsManager
