#pragma once

#include <functional>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

/// Carries a collected figure to its spot in the dance, where it is larger, and then into its
/// counter. Runs on real time.
class CollectibleTrail : public Component {
  FIELDS(Component, _scaleUpDuration, _scaleDownDuration, _targetDownScale, _targetUpScales,
         _initialDelay)

 public:
  /// From `index` 2 on, each figure is smaller than the one before.
  void Init(const FlightTarget& destination, const Vector3& center,
            std::function<void()> onCollectibleCentered, int total, int index);
  void StartSecondPath(std::function<void()> onComplete);
  float CenterScaleSetting(int total) const;

 protected:
  void OnActivated() override;

 private:
  float _scaleUpDuration = 0.5f, _scaleDownDuration = 0.5f, _targetDownScale = 1;
  std::vector<float> _targetUpScales;
  float _initialDelay = 0;
  FlightTarget _destination;
};
