#pragma once

#include "Scripts/Board/Model/BoardBaseObject.h"

/// The plain coloured piece. Its symbol shows the bonus that its group would make.
class RegularPiece : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  BoardPieceType HintedPieceType = BoardPieceType::Gem;
};
