#pragma once

#include <optional>

#include "Engine/Interface/Canvas.h"

/// The frames that are drawn on the pictures of cards: Content/Data/CardFrames.json.
namespace CardFrame {

/// The area inside the frame, in the card's coordinates. None if the picture is not a card.
std::optional<Rect> Inside(const Image& card);

}  // namespace CardFrame
