#include "Scripts/Store/Ads/AdTracker.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"

using PlayerKeyValue::Key;

AdTracker AdTracker::Load(std::int64_t now) {
  Value saved = ParseJson(PlayerKeyValue::GetStringValue(Key::AdTracking));
  return saved.IsMap() ? ToRecord<AdTracker>(saved, "AdTracking") : StartedAt(now);
}

void AdTracker::Save() const {
  PlayerKeyValue::SetStringValue(Key::AdTracking, WriteJson(ToValue(*this)));
}
