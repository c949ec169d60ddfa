#pragma once

#include "Engine/Data/Enum.h"

/// The families of live events, as the events hub and the map's notices tell them apart.
ENUM(EventManagerEvent, CupcakeLeague, Ladder, Progress, Hotstreak, Team, BakeOffLeague, Unlimited,
     Bonus, Calendar, TenLayerLadder, BakingPass, FirstTryTreasures, InfiniteStreakLeague,
     CakeDecorator)
