#pragma once

#include "Scripts/App/Core/Events.h"

/// Another kind of spawner was chosen to be placed.
struct CustomSpawnSettingEvent : GameEvent {
  bool IsSet = false;  ///< has settings of its own, which the spawn panels then edit
};
