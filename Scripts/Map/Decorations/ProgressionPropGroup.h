#pragma once

#include "Scripts/Map/Decorations/CustomPropGroup.h"

/// A place on the map whose look follows the quests; the player cannot choose it.
class ProgressionPropGroup : public CustomPropGroup {
  FIELDS(CustomPropGroup)
};
