#pragma once

#include <map>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"

/// The twin lolly. A group of one of its colours takes that half, and the second half breaks it.
class DualColorMovableBlocker : public BoardBaseObject, public IMultiLayerMatched {
  FIELDS(BoardBaseObject, _leftRenderer, _rightRenderer)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Takes a random half, once per turn.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Not limited per turn: two groups can take both halves.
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
  std::map<BoardPieceColor, Ref<SpriteRenderer>> _enabledColor;  // the halves that are left
};
