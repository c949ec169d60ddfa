#pragma once

#include "Scripts/Board/Model/BonusPiece.h"
#include "Scripts/Board/Model/ComboMatchType.h"

/// Takes the place of two bonus pieces that fire together, and plays their combo.
class BonusComboPiece : public BonusPiece {
  FIELDS(BonusPiece)

 public:
  using BonusPiece::Init;
  /// Stands at the cell of `info1` already.
  void Init(Ref<Board> board, const BoardPieceInfo& info1, const BoardPieceInfo& info2,
            ComboMatchType comboType, bool isPending, const std::string& contentID,
            std::vector<std::string> originContentIds, bool placeholder);

  ComboMatchType ComboType = ComboMatchType::None;
  BoardPieceInfo Origin1, Origin2;
};
