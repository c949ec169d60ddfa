#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

struct QuestCompletedEvent : GameEvent {
  std::string QuestId;
};
