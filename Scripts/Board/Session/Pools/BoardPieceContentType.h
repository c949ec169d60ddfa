#pragma once

#include <span>

#include "Scripts/App/Core/Utilities/Enumeration.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// A kind of piece with one of its looks, under the number by which content names it.
class BoardPieceContentType : public Enumeration {
 public:
  /// In the order of their numbers.
  static std::span<const BoardPieceContentType> GetAll();
  /// Null if there is none.
  static const BoardPieceContentType* FromBoardPieceType(BoardPieceType pieceType,
                                                         BoardPieceSubType subType);
  static const BoardPieceContentType* FromValue(int value);

  BoardPieceType PieceType() const { return _pieceType; }
  BoardPieceSubType PieceSubType() const { return _pieceSubType; }

 private:
  BoardPieceContentType(int value, std::string displayName, BoardPieceType pieceType,
                        BoardPieceSubType subType = BoardPieceSubType::None)
      : Enumeration(value, std::move(displayName)), _pieceType(pieceType), _pieceSubType(subType) {}

  BoardPieceType _pieceType;
  BoardPieceSubType _pieceSubType;
};
