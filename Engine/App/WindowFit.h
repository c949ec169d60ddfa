#pragma once

#include <optional>

#include "Engine/Math/Rect.h"

/// How large a window is on a desktop, and where. All is in the desktop's points; `room` is what
/// the desktop's bars and the window's own frame leave free.
namespace WindowFit {

/// Of either side.
constexpr int LeastSize = 320;

/// Shrunk, keeping its shape, and moved until it lies in the room.
Rect Within(const Rect& room, Vector2 size, Vector2 middle);

/// How the player has left the window.
struct Memory {
  Vector2 size;  ///< from before it was maximised
  bool isMaximised = false;
};
/// From the player's folder; none at the first start, and for a file that makes no sense.
std::optional<Memory> Recall();
void Remember(const Memory& memory);

}  // namespace WindowFit
