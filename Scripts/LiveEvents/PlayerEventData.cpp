#include "Scripts/LiveEvents/PlayerEventData.h"

#include "Engine/Core/Format.h"

std::string PlayerEventData::ToString() const {
  return Format("maxEventLevel: {0} rewardClaimed: {1} nextEventLifeMs:{2}", maxEventLevel,
                rewardClaimed, nextEventLifeMs);
}
