#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"

/// How a camera trembles: a file of Content/Data.
struct NoiseProfile {
  float strength = 0.1f;  ///< in units
  float speed = 1;
  RECORD(strength, speed)
};

/// Makes the picture of a virtual camera tremble for as long as its amplitude is not 0.
class CameraNoise : public Component {
  FIELDS(Component, _profile, _amplitude)

 public:
  void SetProfile(const Asset<NoiseProfile>& profile) { _profile = profile; }
  /// A factor for the profile's strength.
  void SetAmplitude(float amplitude) { _amplitude = amplitude; }
  float Amplitude() const { return _amplitude; }
  Vector2 Offset() const;

 private:
  Asset<NoiseProfile> _profile;
  float _amplitude = 1;
};
