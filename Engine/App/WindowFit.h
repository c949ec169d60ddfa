#pragma once

#include <optional>

#include "Engine/Math/Rect.h"

/// The size and place of a window on a desktop, in the desktop's points. `room` is what the
/// desktop's bars and the window's own frame leave free.
namespace WindowFit {

/// Of either side.
constexpr int LeastSize = 320;

/// Shrinks the window, keeping its shape, and moves it into the room.
Rect Within(const Rect& room, Vector2 size, Vector2 middle);

/// How the player has left the window.
struct Memory {
  Vector2 size;  ///< from before it was maximised
  bool isMaximised = false;
};
/// Reads the player's folder. None at the first start, or if the file makes no sense.
std::optional<Memory> Recall();
void Remember(const Memory& memory);

}  // namespace WindowFit
