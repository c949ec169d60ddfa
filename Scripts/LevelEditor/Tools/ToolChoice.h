#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"

/// What the designer has chosen for the next click on a cell: the options of the four tool rows,
/// empty if there is none, and the settings of new things.
struct ToolChoice {
  std::string FirstLevelMode;   ///< the tool: "Slot", "Piece", "Blocker" ...
  std::string SecondLevelMode;  ///< its kind
  std::string ThirdLevelMode;   ///< a colour, a number of layers ...
  std::string FourthLevelMode;  ///< a direction

  Side FilmSide = Side::Left;
  int FilmLength = 1;
  int SpawnBlockerRate = 1;  ///< every Nth spawn is the spawner's own piece
  int CollectibleCreatorCount = 0;
  int ChainBlockerIdentifier = 0;  ///< the place of a new chain piece in its chain
  // Settings of new custom spawners.
  std::vector<float> ColorWeights = std::vector<float>(6, 1.f);  ///< from `Blue` on
  ::SpawnTable SpawnTable;

  /// The chosen piece; none if spawners cannot deliver it.
  std::optional<BoardPieceInfo> SpawnablePiecefromOptions() const;
};

/// Reads "R | B" as red and blue. Gives two random colours for "Random", and for other texts, which
/// are logged.
std::pair<BoardPieceColor, BoardPieceColor> ParseDualColor(const std::string& option);
/// `RandomColor` for any text but R, G, Y, O, B and P.
BoardPieceColor ParseColorAbbreviation(std::string_view text);
