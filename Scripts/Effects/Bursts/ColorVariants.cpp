#include "Scripts/Effects/Bursts/ColorVariants.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Register.h"
#include "Engine/Data/Types.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Effects/Manager/EffectTable.h"

REGISTER(ColorVariants)

namespace {

constexpr const char* Palettes = "EffectPalettes";

/// Empty if the palette lacks the colour.
Gradient GradientOf(const std::string& palette, BoardPieceColor color) {
  Gradient colors;
  Reading reading;
  if (auto file = Assets::Get<Value>(Palettes)) {
    const Value& entry = (*file)[palette][ToText(color)];
    if (!entry.IsNone()) TypeOf<Gradient>().Read(entry, &colors, reading);
  }
  return colors;
}

const ContentRule palettes("EffectPalettes", [](ContentCheck& check) {
  auto file = Assets::Get<Value>(Palettes);
  if (!file) return;
  for (const auto& [name, palette] : file->Entries()) {
    for (const auto& [color, gradient] : palette.Entries()) {
      if (auto known = ParseEnum<BoardPieceColor>(color))
        GradientOf(name, *known);
      else
        check.Complain(gradient, "there is no colour " + color);
    }
  }
});

template <class Part, class Apply>
void Paint(const std::vector<ColorVariants::Painted<Part>>& table, BoardPieceColor color,
           Apply apply) {
  for (const auto& [part, palette] : table) {
    if (!part) return;
    if (Gradient colors = GradientOf(palette, color); !colors.IsEmpty()) apply(*part, colors);
  }
}

}  // namespace

void ColorVariants::SetColor(BoardPieceColor color) {
  if (!BoardPieceUtilities::IsRegularColor(color) || color == _color) return;
  _color = color;
  Paint(_startColors, color,
        [](Particles& part, const Gradient& colors) { part.OwnData().startColors = colors; });
  Paint(_colorsOverLifetime, color,
        [](Particles& part, const Gradient& colors) { part.OwnData().colorOverLife = colors; });
  Paint(_trailColors, color,
        [](TrailRenderer& part, const Gradient& colors) { part.SetColors(colors); });
  Paint(_spriteColors, color,
        [](SpriteRenderer& part, const Gradient& colors) { part.SetColor(colors.At(0)); });
  for (const auto& [part, names] : _pictures) {
    if (!part) return;
    std::vector<Asset<Sprite>>& sprites = part->OwnData().sprites;
    sprites.clear();
    for (const std::string& name : names)
      sprites.emplace_back(StringExtensions::ToLower(WithColor(name, color)));
  }
}
