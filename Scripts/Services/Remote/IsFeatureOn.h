#pragma once

#include "Scripts/Services/Remote/FeatureGates.h"

/// False if no game is running.
bool IsFeatureOn(FeatureGates::FeatureType feature);
