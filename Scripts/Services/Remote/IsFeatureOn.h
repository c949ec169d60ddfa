#pragma once

#include "Scripts/Services/Remote/FeatureGates.h"

/// In the running game; without one, nothing is.
bool IsFeatureOn(FeatureGates::FeatureType feature);
