#pragma once

#include "Scripts/App/Core/Events.h"

/// The team popup shows another tab.
struct GuildTabSwitchedEvent : GameEvent {};
