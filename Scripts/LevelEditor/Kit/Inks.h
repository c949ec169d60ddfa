#pragma once

#include "Engine/Math/Color.h"

/// The editor's text colours on its light plates.
namespace Inks {

constexpr Color Black{0, 0, 0};
constexpr Color Red = Color::Hex(0xE0123F);  ///< refused, or not the level's own
constexpr Color Grey{0.196f, 0.196f, 0.196f};

}  // namespace Inks
