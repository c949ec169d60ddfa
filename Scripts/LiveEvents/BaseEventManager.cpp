#include "Scripts/LiveEvents/BaseEventManager.h"

#include "Scripts/App/Root/PlayerClockManager.h"

bool BaseEventConfig::IsExpired() const { return EndTimeUtc < PlayerClockManager::CurrentEpoch(); }
