#pragma once

#include "Engine/Data/Enum.h"

/// The pages of the team popup. `MyTeam`, `Edit`, `Search` and `Create` share one tab.
ENUM(GuildTabType, None, MyTeam, Order, Leaderboard, Chat, Edit, Search, Create)
