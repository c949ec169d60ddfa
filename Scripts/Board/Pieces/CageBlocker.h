#pragma once

#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"

class BoardBaseObject;

/// Holds the piece in its cell until its last layer breaks. Hits reach it only through that piece.
class CageBlocker : public AboveBoardBaseObject {
  FIELDS(AboveBoardBaseObject)

 public:
  void Init(Ref<Board> board, const AboveBoardPieceInfo& info) override;
  void Matched(float visualDelay) override;
  void CagePiece();
  int CurrentLayer() const { return _currentLayer; }

 protected:
  void Tick() override;
  void UpdateSprite() override {}

 private:
  Ref<BoardBaseObject> PieceInCell() const;

  int _currentLayer = 0;
};
