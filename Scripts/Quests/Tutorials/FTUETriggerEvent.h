#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// The moments at which a tutorial may begin.
ENUM(FTUETrigger, Board_Load = 1, Prelevel_Open = 2, Level_Success = 5)

/// Asks for the tutorial of this moment, if there is one.
struct FTUETriggerEvent : GameEvent {
  FTUETrigger Trigger = FTUETrigger::Board_Load;
  std::string LevelKey;  ///< the level's id with its variant
  int LevelId = -1;
};
