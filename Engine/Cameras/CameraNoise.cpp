#include "Engine/Cameras/CameraNoise.h"

#include "Engine/Content/JsonAsset.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Time/Clock.h"

REGISTER(CameraNoise)

namespace {

const JsonAssetKind<NoiseProfile> profiles("Data", [](const Value& file, const std::string& place) {
  return std::make_shared<NoiseProfile>(ToRecord<NoiseProfile>(file, place));
});

}  // namespace

Vector2 CameraNoise::Offset() const {
  if (_amplitude == 0) return {};
  auto profile = _profile.Get();
  if (!profile) return {};
  return Camera::Sway(Clock::Now() * profile->speed) * (profile->strength * _amplitude);
}
