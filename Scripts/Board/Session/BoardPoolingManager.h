#pragma once

#include "Scripts/App/Singletons.h"

/// Keeps the board's objects for reuse, from level to level.
class BoardPoolingManager : public SceneSingleton<BoardPoolingManager> {
  FIELDS(SceneSingleton<BoardPoolingManager>)

 public:
  /// Ends when the objects for the next board are ready.
  Task<> AllocateNextBoard() { return DoneTask(); }
};
