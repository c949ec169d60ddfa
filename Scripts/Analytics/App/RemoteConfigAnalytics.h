#pragma once

struct ExperimentEvent;

namespace AnalyticsManager {

/// Records how the last fetch of remote values went and, unless only the defaults are there, all
/// values. So other records can be compared with what the player was given.
void OnExperimentEvent(const ExperimentEvent& event);

}  // namespace AnalyticsManager
