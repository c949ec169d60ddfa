#pragma once

#include <map>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"

/// The twin lolly: a group of either of its colours takes that half, and it breaks with the second.
class DualColorMovableBlocker : public BoardBaseObject, public IMultiLayerMatched {
  FIELDS(BoardBaseObject, _leftRenderer, _rightRenderer)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Takes any half, once a turn.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Counts apart from that: two groups can take both halves in one turn.
  Task<> Matched(BoardPieceColor color, float visualDelay) override;

  bool MatchedThisTurn() const override { return _matchedForThisTurn; }
  bool CanMultiMatchPerTurn() const override { return false; }
  bool CanMatch() const override { return true; }

  bool HasHalf(BoardPieceColor color) const { return _enabledColor.contains(color); }

 protected:
  void OnActivated() override {}

 private:
  void AddHalf(BoardPieceColor color, const Ref<SpriteRenderer>& renderer, const char* ending);
  BoardPieceColor DrawHalf() const;
  Task<> RemoveColor(BoardPieceColor color, float visualDelay);
  Task<> Break(float delay);

  Ref<SpriteRenderer> _leftRenderer, _rightRenderer;
  std::map<BoardPieceColor, Ref<SpriteRenderer>> _enabledColor;  // the halves that still stand
};
