#include "Engine/Text/TextPainter.h"

#include <algorithm>
#include <cmath>

#include "Engine/Text/GlyphAtlas.h"

namespace {

constexpr float Spread = static_cast<float>(GlyphAtlas::Spread) / GlyphAtlas::GlyphSize;
constexpr float BoldThickness = 0.04f;
/// Between these heights above the base line a gradient runs, for a size of 1.
constexpr float GradientBottom = -0.05f, GradientTop = 0.75f;

/// One of the copies of a text that lie over each other.
struct Layer {
  float grow = 0;  ///< beyond the letters' own edge, in units
  float blur = 0;  ///< width of the edge in units; at least one pixel is used
  Vector2 offset;
  const Color* color = nullptr;  ///< null: each letter has its own
};

std::uint16_t Steps(float value, float steps) {
  return static_cast<std::uint16_t>(std::clamp(value * steps + 0.5f, 0.f, 65535.f));
}

class TextPainter {
 public:
  TextPainter(const PlacedText& layout, const TextPlace& place, const TextMaterials& materials)
      : _layout(layout), _place(place), _materials(materials) {
    const Vector2 &right = place.right, &up = place.up;
    _pixels = std::sqrt(std::abs(right.x * up.y - right.y * up.x));
  }

  void Paint(const Layer& layer, std::uint16_t sheet, Vertex* into) {
    _layer = layer;
    _next = into;
    _mark = nullptr;
    ForGlyphs(sheet, [&](const TextLine& line, const TextMark& mark, Vector2 pen,
                         const ShapedText::Glyph& glyph) {
      if (&mark != _mark) TakeColors(mark);
      Write(line, mark.bold, pen, glyph);
    });
  }

  /// Calls `visit(line, mark, pen, glyph)` for each visible glyph on a sheet of the atlas.
  template <class Visit>
  void ForGlyphs(std::uint16_t sheet, Visit visit) const {
    const ShapedText& text = _layout.Text();
    std::uint32_t visible = _place.visibleCharacters < 0
                                ? text.Length()
                                : static_cast<std::uint32_t>(_place.visibleCharacters);
    auto visitCharacter = [&](const TextLine& line, const ShapedText& from, std::uint32_t i,
                              const TextMark& mark, float left) {
      for (std::uint32_t g = from.characters[i].glyph; g < from.characters[i + 1].glyph; ++g) {
        if (from.glyphs[g].picture->sheet == sheet) {
          visit(line, mark, Vector2{left, line.base}, from.glyphs[g]);
        }
      }
    };
    for (const TextLine& line : _layout.Lines()) {
      if (line.page != _place.page) continue;
      std::uint32_t end = std::min(line.end, visible);
      for (std::uint32_t i = line.first; i < end; ++i) {
        visitCharacter(line, text, i, text.MarkOf(i), _layout.LeftOf(i));
      }
      if (!line.hasDots || visible < line.end) continue;
      const ShapedText& dots = _layout.Dots();
      float left = line.dots;
      for (std::uint32_t i = 0; i < dots.Length(); ++i) {
        visitCharacter(line, dots, i, text.MarkOf(line.first), left);
        left += dots.characters[i].width * _layout.UsedSize();
      }
    }
  }

 private:
  void TakeColors(const TextMark& mark) {
    _mark = &mark;
    const TextStyle& style = _layout.Style();
    _upper = style.color;
    _lower = style.lowerColor.value_or(style.color);
    if (mark.color) _upper = _lower = *mark.color;
    if (auto known = _materials.find(mark.material); known != _materials.end()) {
      _upper = known->second.upper;
      _lower = known->second.lower;
    }
    if (_layer.color) _upper = _lower = *_layer.color;
    _upper = _upper * _place.tint;
    _lower = _lower * _place.tint;
    _plain = Premultiplied(_upper);
  }

  std::uint32_t ColorAt(float height) const {
    if (_upper == _lower) return _plain;
    float share = (height - GradientBottom) / (GradientTop - GradientBottom);
    return Premultiplied(Lerp(_lower, _upper, std::clamp(share, 0.f, 1.f)));
  }

  void Write(const TextLine& line, bool isBold, Vector2 pen, const ShapedText::Glyph& glyph) {
    const AtlasGlyph& picture = *glyph.picture;
    float size = _layout.UsedSize();
    float scale = glyph.scale * size;  // units for each unit of the atlas

    // The field's full range in pixels on the target. In the atlas it is twice the spread.
    float range = 2 * Spread * scale * _pixels;
    float slope = std::clamp(range / std::max(1.f, _layer.blur * _pixels), 1.f, 255.f);
    float grow = (picture.thickness + (isBold ? BoldThickness : 0)) / 2 + _layer.grow / scale;
    // The edge must stay within the field.
    float edge = std::max(0.5f - grow / (2 * Spread), 0.5f / slope);

    // The field's margin is as wide as its spread; most of it stays empty.
    float needed = (0.5f - edge + 0.5f / slope) * 2 * Spread + 1.f / GlyphAtlas::GlyphSize;
    float spare = std::max(0.f, Spread - needed);
    Rect box = picture.box.Grown(-spare);
    Rect pixels = picture.pixels.Grown(-spare * GlyphAtlas::GlyphSize);

    Vector2 origin = pen + glyph.place * size + _layer.offset;
    Vector2 low = origin + box.Low() * scale, high = origin + box.High() * scale;
    if (_layout.Box().overflow == TextOverflow::Clip) Cut(low, high, pixels);

    constexpr float Part = 65535.f / GlyphAtlas::SheetSize;
    std::uint16_t left = Steps(pixels.x, Part), right = Steps(pixels.Right(), Part);
    std::uint16_t top = Steps(pixels.y, Part), bottom = Steps(pixels.Top(), Part);
    std::uint32_t upper = ColorAt((high.y - line.base) / size);
    std::uint32_t lower = ColorAt((low.y - line.base) / size);
    std::uint16_t edgeSteps = Steps(edge, 65535), slopeSteps = Steps(slope, 256);
    auto corner = [&](float x, float y, std::uint16_t u, std::uint16_t v, std::uint32_t color) {
      Vector2 at = _place.origin + _place.right * x + _place.up * y;
      *_next++ = {at.x, at.y, u, v, color, edgeSteps, slopeSteps};
    };
    corner(low.x, low.y, left, bottom, lower);
    corner(high.x, low.y, right, bottom, lower);
    corner(high.x, high.y, right, top, upper);
    corner(low.x, high.y, left, top, upper);
  }

  /// Leaves only what lies in the text's box. Cutting the quads keeps them in one batch, and works
  /// for turned texts too.
  void Cut(Vector2& low, Vector2& high, Rect& pixels) const {
    const TextBox& box = _layout.Box();
    auto cut = [](float limit, float& from, float& to, float& fromPixel, float& toPixel) {
      if (limit <= 0) return;
      float perUnit = (toPixel - fromPixel) / (to - from);
      float start = std::clamp(from, 0.f, limit), end = std::clamp(to, 0.f, limit);
      toPixel += (end - to) * perUnit;
      fromPixel += (start - from) * perUnit;
      from = start;
      to = end;
    };
    float left = pixels.x, right = pixels.Right(), top = pixels.y, bottom = pixels.Top();
    cut(box.width, low.x, high.x, left, right);
    cut(box.height, low.y, high.y, bottom, top);
    pixels = Rect::Between({left, top}, {right, bottom});
  }

  const PlacedText& _layout;
  const TextPlace& _place;
  const TextMaterials& _materials;
  float _pixels = 1;  ///< for each unit
  Layer _layer;
  Vertex* _next = nullptr;
  const TextMark* _mark = nullptr;
  Color _upper, _lower;
  std::uint32_t _plain = 0;
};

}  // namespace

void PaintText(const PlacedText& layout, const TextPlace& place,
               const std::vector<std::shared_ptr<Texture>>& sheets, const TextMaterials& materials,
               DrawList& into) {
  const TextStyle& style = layout.Style();
  float shrunk = layout.UsedSize() / style.size;
  float outline = style.outline * shrunk;
  Layer layers[3];
  std::size_t count = 0;
  bool hasShadow = style.shadowBlur > 0 || style.shadowOffset != Vector2();
  if (hasShadow && style.shadowColor.a > 0) {
    layers[count++] = {outline, style.shadowBlur * shrunk, style.shadowOffset * shrunk,
                       &style.shadowColor};
  }
  if (outline > 0) layers[count++] = {outline, 0, {}, &style.outlineColor};
  layers[count++] = {};

  TextPainter painter(layout, place, materials);
  for (std::size_t layer = 0; layer < count; ++layer) {
    for (std::uint16_t sheet = 0; sheet < sheets.size(); ++sheet) {
      std::size_t quads = 0;
      painter.ForGlyphs(sheet, [&](auto&&...) { ++quads; });
      if (quads == 0) continue;
      DrawState state;
      state.texture = sheets[sheet];
      state.clip = place.clip;
      painter.Paint(layers[layer], sheet, into.AddQuads(state, quads));
    }
  }
}
