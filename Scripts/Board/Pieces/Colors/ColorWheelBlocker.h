#pragma once

#include <map>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"

/// A wheel with a segment for each of five or six colours. A group next to it lights the segment of
/// its colour, one per turn. The last one wipes the board.
class ColorWheelBlocker : public BoardBaseObject, public IMultiLayerMatched {
  FIELDS(BoardBaseObject, _childObjects)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Lights any segment that is still dark.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Uses up the turn's hit, even if it lights nothing.
  Task<> Matched(BoardPieceColor color, float visualDelay) override;

  bool MatchedThisTurn() const override { return _matchedForThisTurn; }
  bool CanMultiMatchPerTurn() const override { return false; }
  bool CanMatch() const override { return true; }

  /// Whether each colour is lit.
  const std::map<BoardPieceColor, bool>& EnabledColor() const { return _enabledColor; }
  bool HasUnlitSegment(BoardPieceColor color) const;

 protected:
  void OnActivated() override {}

 private:
  BoardPieceColor DrawUnlitColor() const;
  /// Returns the delay after which the segment is seen lit.
  float EnableColor(BoardPieceColor color, float visualDelay);
  Task<> WipeBoard(float delay);
  /// Returns the explosion's seconds.
  float InitColorWheelExplosion(float delay);

  std::vector<Ref<SceneObject>> _childObjects;  // the lit segments, named after their colours
  std::map<BoardPieceColor, bool> _enabledColor;
  int _totalColor = 0;  // segments still unlit
};
