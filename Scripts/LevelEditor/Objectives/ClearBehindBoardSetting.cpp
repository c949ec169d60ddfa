/*
 * Sets the level's single goal to the summed layers of all MLayeredBehindBoardBlocker pieces: two
 * such pieces with 2 and 1 layers give 3.
 */
#include "Scripts/LevelEditor/Objectives/ClearBehindBoardSetting.h"

#include "Engine/Data/Register.h"

REGISTER(ClearBehindBoardSetting)

void ClearBehindBoardSetting::CountAllLayers() {
  const BoardProfile* board = EditedBoard();
  if (!board) return;
  int layers = 0;
  for (const BehindBoardPieceInfo& piece : board->BehindBoardPieces.All()) {
    if (piece.Type == BoardPieceType::MLayeredBehindBoardBlocker) layers += piece.Layer;
  }
  SetTarget(layers);
}
