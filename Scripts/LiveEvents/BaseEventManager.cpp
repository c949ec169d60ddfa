#include "Scripts/LiveEvents/BaseEventManager.h"

#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"

bool BaseEventConfig::IsExpired() const { return EndTimeUtc < PlayerClockManager::CurrentEpoch(); }

NoticePlacement EventFamily::GetOverridingNoticePlacement() const {
  return GlobalEventManager::Instance().OverridingNoticePlacement(ConfigKey());
}
