#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"

/// Feeds the gem collectors of a level, and fires those that are full. No board has any yet.
class GemCollectorHandler : public Counted {
 public:
  bool FullGemCollectorExists() const { return false; }
  Task<> MatchGemCollectors() { return DoneTask(); }
};
