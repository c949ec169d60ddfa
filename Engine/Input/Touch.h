#pragma once

#include <string_view>
#include <vector>

#include "Engine/Core/Signal.h"
#include "Engine/Math/Vector.h"
#include "Engine/Scene/SceneObject.h"

/// A finger on the screen, from its landing to the frame after it has left. The mouse is one too.
struct Finger {
  int number = 0;
  Vector2 start, point,
      last;             ///< pixels from the lower left; `last` is where it was in the frame before
  double age = 0;       ///< seconds since it landed
  bool landed = false;  ///< in this frame
  bool left = false;    ///< in this frame
  bool tapped = false;  ///< left in this frame, soon and where it landed
  int taps = 0;         ///< how many taps came quickly one after another here
  bool overInterface = false;  ///< it landed on an interface element that takes touches

  Vector2 Moved() const { return point - last; }
  /// The same in pixels of a 200 dpi screen, so that gestures feel alike everywhere.
  Vector2 ScaledMoved() const;
};

/// Fingers, gestures and keys of this frame.
namespace Input {

const std::vector<Finger>& Fingers();
const Finger* FindFinger(int number);
/// How much two fingers, or the mouse's wheel, spread in this frame (1: not at all), and around
/// which point.
float Pinch();
Vector2 PinchPoint();

bool IsKeyDown(std::string_view key);
bool WasKeyPressed(std::string_view key);
/// Escape, or the phone's back key.
Signal<>& BackPressed();

/// Fingers in order of their landing, each once: at its landing, its moves, its leaving.
Signal<const Finger&>& FingerLanded();
Signal<const Finger&>& FingerMoved();
Signal<const Finger&>& FingerLeft();
Signal<const Finger&>& FingerTapped();

/// No finger reaches interface or world while anybody blocks.
void Block(bool blocked);

}  // namespace Input
