/*
 * Sets the level's single goal to the number of Spreader pieces on the board, whatever their
 * layers.
 */
#include "Scripts/LevelEditor/Objectives/InvasionMode.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(InvasionMode)

void InvasionMode::CountAllBlockers() {
  if (BoardProfile* board = EditedBoard())
    SetTarget(static_cast<int>(std::ranges::count(
        board->BoardPieces.All(), BoardPieceType::Spreader, &BoardPieceInfo::Type)));
}
