#include "Scripts/Services/Remote/IsFeatureOn.h"

#include "Scripts/App/Root/GameManager.h"

bool IsFeatureOn(FeatureGates::FeatureType feature) {
  return GameManager::Exists() &&
         !GameManager::Instance()->FeatureGates().IsFeatureDisabled(feature);
}
