#include "Scripts/LiveEvents/BaseEventManager.h"

#include "Scripts/App/PlayerClockManager.h"

bool BaseEventConfig::IsExpired() const { return EndTimeUtc < PlayerClockManager::CurrentEpoch(); }
