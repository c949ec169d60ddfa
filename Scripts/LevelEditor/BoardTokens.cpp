#include "Scripts/LevelEditor/BoardTokens.h"

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/CageBlocker.h"

namespace {

std::string LetterOf(BoardPieceColor color) { return ToText(color).substr(0, 1); }

std::string TokenOf(BoardBaseObject& piece) {
  const BoardPieceInfo& info = piece.Info;
  switch (info.Type) {
    case BoardPieceType::Gem:
      return LetterOf(info.Color);
    case BoardPieceType::HMatchFour:
      return "--";
    case BoardPieceType::VMatchFour:
      return "||";
    case BoardPieceType::MatchL:
      return "oo";
    case BoardPieceType::MatchFive:
      return "*" + LetterOf(info.SecondaryColor);
    case BoardPieceType::MatchSix:
      return "*6";
    case BoardPieceType::Collectible:
      return "@";
    case BoardPieceType::MultiLayeredBlocker: {
      // By what it is made of: a cage takes its movability.
      bool isMovable = piece.ContentID() != "IMMOVABLE_BLOCKER";
      return Format("{0}{1}", isMovable ? "m" : "k",
                    piece.As<MultiLayeredBlocker>()->CurrentLayer());
    }
    default:
      return info.Name();
  }
}

}  // namespace

std::string BoardTokens::OfCell(const Board& board, int row, int column) {
  Ref<Slot> slot = board.GetSlot(row, column);
  if (!slot) return "#";
  Ref<BoardBaseObject> piece = board.GetPiece(row, column);
  std::string token = piece ? TokenOf(*piece) : slot->Info.Invisible ? "~" : ".";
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
