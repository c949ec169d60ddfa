#pragma once

#include "Scripts/App/Core/Events.h"

/// The team popup shows another of its tabs.
struct GuildTabSwitchedEvent : GameEvent {};
