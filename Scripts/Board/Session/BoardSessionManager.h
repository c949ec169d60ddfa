#pragma once

#include <map>

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/PieceKinds.h"
#include "Scripts/Board/Pieces/BoosterType.h"

/// The state of one played level.
class BoardSessionManager : public Counted {
 public:
  explicit BoardSessionManager(int levelId) : _levelId(levelId) {}

  int LevelId() const { return _levelId; }
  int MovesRemaining() const { return 0; }
  GameMode Mode() const { return GameMode::Generic; }
  /// Boosters granted during the level, by kind.
  std::map<BoosterType, int>& MidlevelBoosters() { return _midlevelBoosters; }

 private:
  int _levelId;
  std::map<BoosterType, int> _midlevelBoosters;
};
