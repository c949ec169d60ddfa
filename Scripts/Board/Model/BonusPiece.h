#pragma once

#include "Scripts/Board/Model/BoardBaseObject.h"

/// A rocket, bomb or colour bonus: fires once when it is hit.
class BonusPiece : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  /// Glows while it touches another bonus.
  void UpdateComboHintGlow(bool emit);

  std::string SpecialObjectiveName;  ///< of the piece that a combo turned into this one
  bool FlipDirectionWhenMatched = false;
};
