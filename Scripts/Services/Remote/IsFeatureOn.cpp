#include "Scripts/Services/Remote/IsFeatureOn.h"

#include "Scripts/App/Root/GameManager.h"

bool IsFeatureOn(FeatureGates::FeatureType feature) {
  return GameManager::Exists() && !FeatureGates::Instance().IsFeatureDisabled(feature);
}
