#pragma once

#include <string>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"

/// Finds out whether a level can be shipped, as far as that is possible without playing it.
namespace LevelCheck {

/// A sentence for each reason to refuse the level; those of `LevelUnitTests` first.
std::vector<std::string> FaultsOf(const LevelProfile& level);
/// A text that two boards share if they are the same, or each other's mirror image.
std::string LikenessOf(const BoardProfile& board);

}  // namespace LevelCheck
