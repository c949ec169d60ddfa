#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// Base of blockers that take their colour from their first hit: that of the group beside them, or
/// any of the level's from a bonus. Afterwards groups of other colours leave them alone.
class ColorImprintBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker)

 public:
  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  Task<> Matched(BoardPieceColor color, float visualDelay) override;

  /// It has no colour yet, so a group of any will do.
  bool IsBlank() const { return _currentLayer >= BlankLayers(); }

 protected:
  /// How many layers it has before its first hit.
  virtual int BlankLayers() const = 0;
  /// `NoColor` for the blank look.
  virtual void UpdateSpriteColor(BoardPieceColor color) = 0;

 private:
  bool TakesAHit() const { return !IsDestroyed && !_matchedForThisTurn; }
  void Imprint(BoardPieceColor color, float visualDelay);
};
