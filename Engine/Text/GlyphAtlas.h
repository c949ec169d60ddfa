#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "Engine/Math/Rect.h"

class DrawDevice;
class Fonts;
class Texture;
struct FontFace;

/// Where a glyph's distance field lies. Does not move as long as the atlas lives.
struct AtlasGlyph {
  Rect box;     ///< around the origin, for a text size of 1, with the whole spread
  Rect pixels;  ///< on its sheet, y from the top
  std::uint16_t sheet = 0;
  float thickness = 0;
};

/// The distance fields of all glyphs seen so far, each made when it is first asked for.
class GlyphAtlas {
 public:
  static constexpr int GlyphSize = 48;  ///< the text size at which fields are made
  static constexpr int Spread = 12;
  static constexpr int SheetSize = 2048;

  GlyphAtlas(DrawDevice& device, const Fonts& fonts) : _device(device), _fonts(fonts) {}

  /// Null for a glyph without ink.
  const AtlasGlyph* Find(const FontFace& face, std::uint32_t glyph);
  const std::vector<std::shared_ptr<Texture>>& Sheets() const { return _sheets; }

 private:
  struct Row {
    int top = 0, height = 0, used = 0;
  };

  AtlasGlyph Make(const FontFace& face, std::uint32_t glyph);
  Row& RowFor(int width, int height);

  DrawDevice& _device;
  const Fonts& _fonts;
  std::unordered_map<const FontFace*, std::unordered_map<std::uint32_t, AtlasGlyph>> _glyphs;
  std::vector<std::shared_ptr<Texture>> _sheets;
  std::vector<Row> _rows;  ///< of the last sheet
};
