#pragma once

#include "Engine/Core/Counted.h"

/// The state of one played level.
class BoardSessionManager : public Counted {
 public:
  explicit BoardSessionManager(int levelId) : _levelId(levelId) {}

  int LevelId() const { return _levelId; }
  int MovesRemaining() const { return 0; }

 private:
  int _levelId;
};
