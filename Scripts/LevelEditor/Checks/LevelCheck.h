#pragma once

#include <string>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"

/// What a level must hold to be shipped, as far as that can be told without playing it.
namespace LevelCheck {

/// A sentence for each reason to refuse it; those of `LevelUnitTests` first.
std::vector<std::string> FaultsOf(const LevelProfile& level);
/// A text that two boards share when they are the same, or each other's mirror image.
std::string LikenessOf(const BoardProfile& board);

}  // namespace LevelCheck
