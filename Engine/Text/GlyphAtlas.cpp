#include "Engine/Text/GlyphAtlas.h"

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Text/Fonts.h"

namespace {

void Clear(Texture& sheet, int top, int bottom) {
  const std::vector<std::uint8_t> empty(static_cast<std::size_t>(sheet.Width()) * (bottom - top));
  sheet.Update(0, top, sheet.Width(), bottom - top, empty.data());
}

}  // namespace

const AtlasGlyph* GlyphAtlas::Find(const FontFace& face, std::uint32_t glyph) {
  auto [place, isNew] = _glyphs[&face].try_emplace(glyph);
  if (isNew) place->second = Make(face, glyph);
  return place->second.pixels.width > 0 ? &place->second : nullptr;
}

AtlasGlyph GlyphAtlas::Make(const FontFace& face, std::uint32_t glyph) {
  DistanceField field = MakeDistanceField(_fonts.Outline(face, glyph, GlyphSize), Spread);
  if (field.pixels.empty() || field.width > SheetSize || field.height > SheetSize) return {};
  Row& row = RowFor(field.width, field.height);
  _sheets.back()->Update(row.used, row.top, field.width, field.height, field.pixels.data());

  AtlasGlyph made;
  auto width = static_cast<float>(field.width), height = static_cast<float>(field.height);
  made.pixels = {static_cast<float>(row.used), static_cast<float>(row.top), width, height};
  made.box = {static_cast<float>(field.left) / GlyphSize,
              static_cast<float>(field.bottom) / GlyphSize, width / GlyphSize, height / GlyphSize};
  made.sheet = static_cast<std::uint16_t>(_sheets.size() - 1);
  made.thickness = face.thickness;
  row.used += field.width;
  return made;
}

GlyphAtlas::Row& GlyphAtlas::RowFor(int width, int height) {
  constexpr int Waste = 8;
  for (Row& row : _rows) {
    if (row.height >= height && row.height <= height + Waste && row.used + width <= SheetSize) {
      return row;
    }
  }
  int top = _rows.empty() ? 0 : _rows.back().top + _rows.back().height;
  int rowHeight = (height + Waste - 1) / Waste * Waste;
  if (_sheets.empty() || top + rowHeight > SheetSize) {
    _sheets.push_back(
        _device.MakeTexture(SheetSize, SheetSize, Texture::Format::DistanceField, nullptr));
    Clear(*_sheets.back(), SheetSize - 1, SheetSize);  // after this, the sheet counts as filled
    _rows.clear();
    top = 0;
  }
  // Clears the next row of pixels too, because it mixes into what is drawn.
  Clear(*_sheets.back(), top, std::min(top + rowHeight + 1, SheetSize));
  return _rows.emplace_back(Row{top, std::min(rowHeight, SheetSize), 0});
}
