#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

/// Lets a font of an open bundle help out with the letters that a text's own face lacks, for as
/// long as the engine runs. "Fonts/KEY.json" describes it as a face of fonts.json does; its file
/// lies in "FontFiles/". False when it is missing or no font.
Task<bool> AddFallbackFont(std::string key);
