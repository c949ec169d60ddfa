#pragma once

#include <string>
#include <string_view>

#include "Scripts/Board/Model/Levels/Level.h"

/// Levels as short texts that a person can edit; Content/Sketches/README.md shows one.
namespace SketchFile {

constexpr int NoLevel = 0;

/// The boosters follow from the id. Throws std::invalid_argument, with the line that is at fault.
LevelProfile Parse(std::string_view text, int levelId = NoLevel);
/// A sketch or a level file, by the ending of its path; Level21.sketch is level 21. Throws where
/// that is neither.
LevelProfile ReadAnyLevel(const std::string& path);

}  // namespace SketchFile
