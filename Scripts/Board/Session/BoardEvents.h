#pragma once

#include "Scripts/App/Events.h"

/// The level scene is shown, and its board is being built.
struct BoardSceneLoadedEvent : GameEvent {};
/// The player leaves the level.
struct ExitBoardSceneEvent : GameEvent {};
