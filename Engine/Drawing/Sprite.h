#pragma once

#include <memory>
#include <string>

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Math/Rect.h"

class Texture;

/// A picture, or a part of a larger one, with its size in units: cells for board pictures,
/// interface units for others.
struct Sprite {
  std::string name;
  std::shared_ptr<const Texture> texture;
  Rect texels;               ///< parts of the texture, 0 to 1, y from its top
  Vector2 size{1, 1};        ///< of the full picture
  Rect trimmed{0, 0, 1, 1};  ///< which part of the full picture is there, y up
  Insets slice;              ///< in units; all 0 when it does not stretch in nine parts
  Vector2 pivot{0.5f, 0.5f};

  bool IsSliced() const { return slice != Insets(); }
};

/// A sprite from pixels in memory: downloaded pictures, screenshots.
std::shared_ptr<const Sprite> MakeSprite(const Bitmap& bitmap, float unitsPerPixel = 1);
