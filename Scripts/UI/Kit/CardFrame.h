#pragma once

#include <optional>

#include "Engine/Interface/Canvas.h"

/// The frames that are drawn on the pictures of cards: Content/Data/CardFrames.json.
namespace CardFrame {

/// What the frame leaves free, in the card's own points; none when the picture is no card.
std::optional<Rect> Inside(const Image& card);

}  // namespace CardFrame
