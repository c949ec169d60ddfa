#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// Base of blockers that get their colour from the first hit: from the group beside them, or a
/// random one of the level from a bonus. Afterwards groups of other colours do not hit them.
class ColorImprintBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker)

 public:
  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  Task<> Matched(BoardPieceColor color, float visualDelay) override;

  /// Whether the piece has no colour yet, so that any group hits it.
  bool IsBlank() const { return _currentLayer >= BlankLayers(); }

 protected:
  /// The layers before the first hit.
  virtual int BlankLayers() const = 0;
  /// `NoColor` for the blank look.
  virtual void UpdateSpriteColor(BoardPieceColor color) = 0;

 private:
  bool TakesAHit() const { return !IsDestroyed && !_matchedForThisTurn; }
  void Imprint(BoardPieceColor color, float visualDelay);
};
