#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// The cell of a record. Level files store it only for fans; a record's place in a grid implies it.
struct ObjectInfo {
  int Row = 0;     ///< 0 is the bottom row
  int Column = 0;  ///< 0 is the left column
};

/// The same record on another cell.
template <class Info>
Info PlacedAt(Info info, int row, int column) {
  info.Row = row;
  info.Column = column;
  return info;
}

/// Describes one piece of the main layer; every piece on the board has its own copy.
///   PlacedAt(BoardPieceInfo{.Type = BoardPieceType::MatchL, .Color = NoColor}, row, column)
struct BoardPieceInfo : ObjectInfo {
  /// A record inside another one, or null. Copies share it, so it is replaced and never changed.
  using Inner = std::shared_ptr<const BoardPieceInfo>;

  /// Layers or hits left; the sides of a colour wheel; of a collectible 1 plain, 2 climbing, 3
  /// colossal.
  int Layer = 1;
  BoardPieceType Type = BoardPieceType::Gem;
  BoardPieceColor Color = BoardPieceColor::RandomColor;
  bool IsMatchable = true;          ///< may join a group of its colour
  bool IsMovable = true;            ///< falls
  Inner PieceToCreate;              ///< what a creator makes or a container holds
  std::vector<Inner> StoredPieces;  ///< by place inside the piece
  BoardPieceColor SecondaryColor = BoardPieceColor::RandomColor;
  BoardPieceColor ThirdColor = BoardPieceColor::RandomColor;
  BoardPieceDirection PieceDirection = BoardPieceDirection::Right;

  BoardPieceSubType SubType() const;
  /// For messages: "BlueGem", "2LayeredNonMatchableMovable".
  std::string Name() const;

  RECORD(Named(Layer, "L"), Type, Named(Color, "C"), Named(IsMatchable, "Mat"),
         Named(IsMovable, "Mov"), Named(PieceToCreate, "PTC"), Named(StoredPieces, "StP").Always(),
         Named(SecondaryColor, "SC"), ThirdColor, Named(PieceDirection, "PD"))
};
