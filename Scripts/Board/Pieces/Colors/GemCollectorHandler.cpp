#include "Scripts/Board/Pieces/Colors/GemCollectorHandler.h"

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/GemCollector.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

GemCollectorHandler::GemCollectorHandler(Ref<BoardManager> manager) : _manager(std::move(manager)) {
  Events::AddListener(this, &GemCollectorHandler::OnPieceCollected);
}

void GemCollectorHandler::OnPieceCollected(const CollectEvent& msg) {
  using namespace BoardPieceUtilities;
  if (!IsRegularPieceID(msg.Name) && msg.Name != COLOR_CHANGER_OBJECTIVE_NAME) return;
  GemCollector* collector = FindCollector(msg.Color);
  if (!collector) return;
  collector->CollectGem(msg);
  if (collector->IsFull()) _fullCollectorQueue.emplace_back(collector);
}

// Of jars with the same priority, the leftmost fills first, then the lowest.
GemCollector* GemCollectorHandler::FindCollector(BoardPieceColor color) const {
  const Board& board = *_manager->CurrentBoard();
  GemCollector* chosen = nullptr;
  for (int column = 0; column < board.ColCount; ++column) {
    for (int row = 0; row < board.RowCount; ++row) {
      Ref<BoardBaseObject> piece = board.GetPiece(row, column);
      if (!piece || piece->Info.Type != BoardPieceType::GemCollector) continue;
      auto* jar = piece->As<GemCollector>();
      if (!jar || jar->Info.Color != color || jar->IsFull()) continue;
      if (!chosen || jar->Priority() < chosen->Priority()) chosen = jar;
    }
  }
  return chosen;
}

Task<> GemCollectorHandler::MatchGemCollectors() {
  while (FullGemCollectorExists()) {
    PieceLife full = _fullCollectorQueue.front();
    _fullCollectorQueue.pop_front();
    if (full && !full->IsDestroyed) co_await full->As<GemCollector>()->MatchCollector();
  }
}
