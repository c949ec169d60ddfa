#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"

/// A piece that no hit breaks: it has to be brought down to a collector.
class Collectible : public BoardBaseObject, public ICollectible {
  FIELDS(BoardBaseObject, _gingerbreadMan)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// A hit only affects the cage.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void OnTapRelease() override;

  Task<> Collected(int indexOfCollected, int totalCollected) override;
  void ForceIdle();
  void AddToScrim();

 protected:
  Ref<GingerbreadMan> _gingerbreadMan;
};
