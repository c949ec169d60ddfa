#pragma once

#include "Scripts/App/Events.h"

/// Something in a layout begins to change its size, or has done so: whoever lies around it follows
/// meanwhile.
struct ForceRebuildRectTransEvent : GameEvent {
  bool Force = false;
};
