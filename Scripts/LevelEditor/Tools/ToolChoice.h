#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"

/// What the designer has chosen for the next click on a cell: the options of the four tool rows,
/// empty where there is none, and what new things are made with.
struct ToolChoice {
  std::string FirstLevelMode;   ///< the tool: "Slot", "Piece", "Blocker" ...
  std::string SecondLevelMode;  ///< its kind
  std::string ThirdLevelMode;   ///< a colour, a number of layers ...
  std::string FourthLevelMode;  ///< a direction

  Side FilmSide = Side::Left;
  int FilmLength = 1;
  int SpawnBlockerRate = 1;  ///< a spawner delivers its piece once in so many times
  int CollectibleCreatorCount = 0;
  int ChainBlockerIdentifier = 0;  ///< the place of a new chain piece in its chain
  // Of new custom spawners.
  std::vector<float> ColorWeights = std::vector<float>(6, 1.f);  ///< from `Blue` on
  ::SpawnTable SpawnTable;

  /// The chosen piece as something that spawners can deliver; none for any other choice.
  std::optional<BoardPieceInfo> SpawnablePiecefromOptions() const;
};

/// "R | B" as red and blue; two random colours for "Random", and after an error line for what is no
/// pair.
std::pair<BoardPieceColor, BoardPieceColor> ParseDualColor(const std::string& option);
/// `RandomColor` for what is none of R, G, Y, O, B and P.
BoardPieceColor ParseColorAbbreviation(std::string_view text);
