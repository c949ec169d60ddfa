#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"

/// A piece that no hit breaks: it has to be brought down to a collector.
class Collectible : public BoardBaseObject {
  FIELDS(BoardBaseObject, _gingerbreadMan)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Only its cage feels a hit.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void OnTapRelease() override;

  /// A collector has taken it, as the given one, counted from 1, of those taken together.
  virtual Task<> Collected(int indexOfCollected, int totalCollected);
  void ForceIdle();
  void AddToScrim();

 protected:
  Ref<GingerbreadMan> _gingerbreadMan;
};
