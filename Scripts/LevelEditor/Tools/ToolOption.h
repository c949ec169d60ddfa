#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

struct ToolChoice;

/// One of all that the first two tool rows offer together, with what follows from it: the options
/// of the next rows, and the piece that a click puts on the board.
struct ToolOption {
  using List = std::span<const std::string_view>;
  enum Flag : unsigned {
    PutsPiece = 1,
    Falls = 2,
    Matches = 4,
    Spawns = 8,  ///< spawners can deliver it
  };

  std::string_view tool;  ///< in row 1
  std::string_view kind;  ///< in row 2; empty for a tool that has no kinds
  List details = {};      ///< in row 3: layers or colours of the piece
  BoardPieceType type = BoardPieceType::Gem;
  int layer = 1;  ///< unless it is chosen in row 3
  unsigned flags = 0;
  BoardPieceDirection direction = BoardPieceDirection::Right;  ///< unless it is chosen in row 4

  /// In row 4.
  List Directions() const;
  /// None while something that it needs is not chosen, and for what puts no piece.
  std::optional<BoardPieceInfo> Piece(const ToolChoice& choice) const;

  /// In the order of the rows.
  static std::span<const ToolOption> All();
  /// Null for a tool or kind that there is not.
  static const ToolOption* Find(std::string_view tool, std::string_view kind);
  static const ToolOption* Chosen(const ToolChoice& choice);
  static std::vector<std::string_view> Tools();
  static std::vector<std::string_view> KindsOf(std::string_view tool);
};
