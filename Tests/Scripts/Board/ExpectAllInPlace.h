#pragma once

#include <gtest/gtest.h>

#include "Scripts/Board/Model/Slot.h"
#include "Tests/Scripts/Board/TestBoard.h"

/// Each piece is shown where the grid has it.
inline void ExpectAllInPlace(const TestBoard& board) {
  for (const Ref<BoardBaseObject>& piece : board.Grid().GetAllPieces()) {
    Ref<Slot> slot = board.Grid().GetSlot(piece->Info.Row, piece->Info.Column);
    Vector3 place = BoardManager::GetOffsetPiecePosition(piece->Info, slot->Object()->Position());
    EXPECT_EQ(piece->ShownIn(), slot);
    EXPECT_LT(Distance(piece->Object()->Position(), place), 0.001f);
  }
}
