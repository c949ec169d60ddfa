#pragma once

#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

namespace AnalyticsManager {

/// Called when a starter bundle is offered for the first time.
void OnStarterBundleV2Start(const StarterBundleV2Manager::Bundle& bundle);
void OnStarterBundleV2Purchased(const StarterBundleV2Manager::Bundle& bundle);

}  // namespace AnalyticsManager
