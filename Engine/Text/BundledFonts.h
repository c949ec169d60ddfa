#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

/// Adds a font of an open bundle, which supplies letters that a text's own face lacks, until the
/// engine ends. "Fonts/KEY.json" describes it like a face in fonts.json; its file is in
/// "FontFiles/". False if it is missing or not a font.
Task<bool> AddFallbackFont(std::string key);
