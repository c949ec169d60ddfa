#pragma once

#include <string>

#include "Scripts/Board/Model/Levels/CellRecords.h"

/// Texts of the editor's grid about what is in a cell.
namespace CellTexts {

/// "3IM", "CC(Red)": short, because it lies over the piece's picture.
std::string LabelOf(const BoardPieceInfo& piece);

// What special spawners deliver.
std::string AboutCustomSpawner(const SpawnerInfo& spawner);
std::string AboutSpawnerBlocker(const SpawnerInfo& spawner);

}  // namespace CellTexts
