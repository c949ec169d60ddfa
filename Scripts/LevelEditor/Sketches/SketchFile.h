#pragma once

#include <string>
#include <string_view>

#include "Scripts/Board/Model/Levels/Level.h"

/// Levels as short texts that a person can edit; Content/Sketches/README.md shows one.
namespace SketchFile {

constexpr int NoLevel = 0;

/// The boosters follow from the id. Throws std::invalid_argument, which names the faulty line.
LevelProfile Parse(std::string_view text, int levelId = NoLevel);
/// Reads a sketch or a level file, by the ending of its path; Level21.sketch is level 21. Throws if
/// the file is neither.
LevelProfile ReadAnyLevel(const std::string& path);

}  // namespace SketchFile
