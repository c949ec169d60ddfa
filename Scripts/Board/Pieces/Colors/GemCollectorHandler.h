#pragma once

#include <deque>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"

class BoardManager;
class GemCollector;

/// Feeds the gem collectors of a level, and fires those that are full.
class GemCollectorHandler : public Counted {
 public:
  explicit GemCollectorHandler(Ref<BoardManager> manager);

  bool FullGemCollectorExists() const { return !_fullCollectorQueue.empty(); }
  /// Fires one after another, including those that fill up meanwhile.
  Task<> MatchGemCollectors();

 private:
  void OnPieceCollected(const CollectEvent& msg);
  GemCollector* FindCollector(BoardPieceColor color) const;

  Ref<BoardManager> _manager;
  std::deque<PieceLife> _fullCollectorQueue;
};
