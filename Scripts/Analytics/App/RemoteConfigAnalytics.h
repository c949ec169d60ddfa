#pragma once

struct ExperimentEvent;

namespace AnalyticsManager {

/// Tells how the last fetch of remote values has gone and, unless only the defaults are there, all
/// values in full: so every record can be read beside what its player was given.
void OnExperimentEvent(const ExperimentEvent& event);

}  // namespace AnalyticsManager
