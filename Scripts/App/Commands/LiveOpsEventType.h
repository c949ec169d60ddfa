#pragma once

#include "Engine/Data/Enum.h"

/// The kinds of live events, for scenes and notifications.
ENUM(LiveOpsEventType, League, Ladder, Progress, BonusRocket, BonusLava, BonusSprinkle,
     BonusHoliday, HotStreak, Team, SinglePlayerLeague, TenLayerLadder, Unlimited, BakingPass,
     GlobalTeamLeaderboard, FirstTryTreasures, CakeDecorator)
