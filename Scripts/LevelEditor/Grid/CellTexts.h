#pragma once

#include <string>

#include "Scripts/Board/Model/Levels/CellRecords.h"

/// The words with which the editor's grid tells what the level has in a cell.
namespace CellTexts {

/// "3IM", "CC(Red)": short, for it lies over the piece's picture.
std::string LabelOf(const BoardPieceInfo& piece);

// What a spawner that is no plain one delivers.
std::string AboutCustomSpawner(const SpawnerInfo& spawner);
std::string AboutSpawnerBlocker(const SpawnerInfo& spawner);

}  // namespace CellTexts
