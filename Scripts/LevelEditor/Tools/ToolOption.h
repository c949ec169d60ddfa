#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

struct ToolChoice;

/// A choice in the first two tool rows, and what follows from it: the options of the next rows, and
/// the piece that a click puts on the board.
struct ToolOption {
  /// What row 3 offers for the piece.
  enum Detail { Nothing, Layers, OddLayers, OneColor, AnyColor, TwoColors };
  enum Flag : unsigned {
    Spawns = 1,  ///< spawners can deliver it
    Turns = 2,   ///< row 4 offers directions for it
  };

  std::string_view tool;  ///< in row 1
  std::string_view kind;  ///< in row 2; empty for a tool that has no kinds
  /// The piece as sketches spell it, if nothing more is chosen; empty if the tool puts no piece.
  std::string_view token = {};
  Detail detail = Nothing;
  unsigned flags = 0;

  /// The options of row 3.
  std::vector<std::string> Details() const;
  /// The options of row 4.
  std::vector<std::string> Directions() const;
  /// None if an option is missing, or if the tool puts no piece.
  std::optional<BoardPieceInfo> Piece(const ToolChoice& choice) const;

  /// In the order of the rows.
  static std::span<const ToolOption> All();
  /// Null if there is no such tool or kind.
  static const ToolOption* Find(std::string_view tool, std::string_view kind);
  static const ToolOption* Chosen(const ToolChoice& choice);
  static std::vector<std::string_view> Tools();
  static std::vector<std::string_view> KindsOf(std::string_view tool);
};
