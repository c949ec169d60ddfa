#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"

bool BaseEventConfig::IsMinVersionMet() const {
  return !GameManager::Exists() || GameManager::Instance()->ClientBuildNumber() >= MinClientVersion;
}

bool BaseEventConfig::IsStarted() const {
  return PlayerClockManager::CurrentEpoch() >= StartTimeUtc;
}

bool BaseEventConfig::IsExpired() const {
  bool isTimeUp = EndTimeUtc < PlayerClockManager::CurrentEpoch();
  return EventEnds::HasEndedEarly(Id) || (isTimeUp && !EventEnds::IsOpen(EndTimeUtc));
}

bool BaseEventConfig::IsDataExpired() const {
  return EndTimeUtc + EventDataLifetime < PlayerClockManager::CurrentEpoch();
}

std::string BaseEventConfig::ToString() const {
  return Format("Event id: {0} exp: {1}", Id, IsExpired());
}
