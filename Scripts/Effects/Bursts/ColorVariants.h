#pragma once

#include <string>
#include <vector>

#include "Engine/Drawing/Particles.h"
#include "Engine/Drawing/TrailRenderer.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// Tints an effect in the colour of a piece. `palette` names an entry of
/// Content/Data/EffectPalettes.json, which has a gradient for every colour:
///   "ColorVariants": { "startColors": [{ "of": "Glow", "palette": "light" }],
///                      "pictures": [{ "of": "Shards", "sprites": ["chunk_$COLOR$_1"] }] }
class ColorVariants : public Component {
 public:
  template <class Part>
  struct Painted {
    Ref<Part> of;
    std::string palette;
    RECORD(of, palette)
  };
  struct Pictured {
    Ref<Particles> of;
    std::vector<std::string> sprites;
    RECORD(of, sprites)
  };

 private:
  FIELDS(Component, _startColors, _colorsOverLifetime, _pictures, _trailColors, _spriteColors)

 public:
  /// Ignores all but the six regular colours.
  void SetColor(BoardPieceColor color);

 private:
  std::vector<Painted<Particles>> _startColors, _colorsOverLifetime;
  std::vector<Pictured> _pictures;
  std::vector<Painted<TrailRenderer>> _trailColors;
  std::vector<Painted<SpriteRenderer>> _spriteColors;  // take the gradient's first colour
  BoardPieceColor _color = BoardPieceColor::NoColor;
};
