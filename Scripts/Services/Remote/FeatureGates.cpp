#include "Scripts/Services/Remote/FeatureGates.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"

FeatureGates& FeatureGates::Instance() { return GameManager::Instance()->FeatureGates(); }

FeatureGates::FeatureGates() { Events::AddListener(this, &FeatureGates::HandleAppRestart); }
FeatureGates::~FeatureGates() { Events::RemoveListener(this, &FeatureGates::HandleAppRestart); }

bool FeatureGates::IsFeatureDisabled(FeatureType feature) const {
  auto gate = _experimentFeatureGates.find(feature);
  return gate != _experimentFeatureGates.end() && !gate->second;
}

void FeatureGates::SetFeatureEnabled(FeatureType feature, bool enabled) {
  _experimentFeatureGates[feature] = enabled;
}

void FeatureGates::SetExperimentFeatureGate(std::string_view featureStr, bool isEnabled) {
  auto feature = ParseEnum<FeatureType>(featureStr);
  int number = 0;
  if (feature && (ToText(*feature) == featureStr || ParseNumber(featureStr, number)))
    return SetFeatureEnabled(*feature, isEnabled);
  DebugLog::LogWarning(Format("[FeatureGate] Error parsing experiment feature {0}, exception {1}",
                              featureStr, "there is no such feature"));
}
