/*
 * Writes the present state of a board as text, building each token from the inside out. The slot
 * or piece comes first, then a cage puts brackets around it, then the layers behind are added
 * after a slash. A piece X in a cage of 2 layers, with 1 layer behind, gives `[X]2/1`. A cell
 * without a slot ends early as `#`.
 */
#include "Scripts/LevelEditor/Sketches/BoardTokens.h"

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/CageBlocker.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

std::string TokenOf(BoardBaseObject& piece, int row, int column) {
  BoardPieceInfo info = piece.Info;
  // A piece over several cells is written once, at the cell its record names; its other cells get
  // `+`.
  if (info.Row != row || info.Column != column) return "+";
  // This changes a copy, and asks for the free state so that a cage does not alter the token.
  info.IsMovable = piece.IsMovableWhenFree();
  // For some kinds the record's number is an id, not the number of layers at the start.
  auto* layered = piece.As<MultiLayeredBlocker>();
  // With 3 in the record and 3 layers at the start, a piece down to 1 is written with 1; a 7 with
  // 2 starting layers stays 7.
  bool countsDown = layered && layered->OriginalLayerCount() == info.Layer;
  return PieceTokens::Write(info, countsDown ? layered->CurrentLayer() : info.Layer);
}

}  // namespace

std::string BoardTokens::OfCell(const Board& board, int row, int column) {
  Ref<Slot> slot = board.GetSlot(row, column);
  if (!slot) return "#";
  Ref<BoardBaseObject> piece = board.GetPiece(row, column);
  std::string token = piece ? TokenOf(*piece, row, column) : slot->Info.Invisible ? "~" : ".";
  Ref<AboveBoardBaseObject> above = board.GetAboveBoardPiece(row, column);
  if (Ref<CageBlocker> cage = above ? above->Get<CageBlocker>() : nullptr)
    token = Format("[{0}]{1}", token, cage->CurrentLayer());
  if (Ref<BehindBoardBaseObject> wrapper = board.GetBehindBoardPiece(row, column))
    token = Format("{0}/{1}", token, wrapper->CurrentLayer());
  return token;
}

std::vector<std::string> BoardTokens::OfRow(const Board& board, int row) {
  std::vector<std::string> tokens;
  for (int column = 0; column < board.ColCount; ++column)
    tokens.push_back(OfCell(board, row, column));
  return tokens;
}
