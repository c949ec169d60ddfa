#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Text/PlacedText.h"

struct TextMaterial {
  Color upper, lower;
};
using TextMaterials = std::unordered_map<std::string, TextMaterial>;

/// Writes the quads of a text: all shadows, then all outlines, then all letters.
void PaintText(const PlacedText& layout, const TextPlace& place,
               const std::vector<std::shared_ptr<Texture>>& sheets, const TextMaterials& materials,
               DrawList& into);
