#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// The state of one played level.
class BoardSessionManager : public Counted {
 public:
  explicit BoardSessionManager(int levelId) : _levelId(levelId) {}

  int LevelId() const { return _levelId; }
  int MovesRemaining() const { return 0; }
  GameMode Mode() const { return GameMode::Generic; }

 private:
  int _levelId;
};
