#pragma once

#include <string>

#include "Scripts/App/Events.h"

struct QuestCompletedEvent : GameEvent {
  std::string QuestId;
};
