#pragma once

#include <string_view>
#include <vector>

#include "Engine/Core/Signal.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class TextTarget;
struct WindowEvent;

/// A finger on the screen, from its landing to the frame after it has left. The mouse is one too.
struct Finger {
  int number = 0;
  Vector2 start, point,
      last;             ///< pixels from the lower left; `last` is where it was in the frame before
  double age = 0;       ///< seconds since it landed
  bool landed = false;  ///< in this frame
  bool left = false;    ///< in this frame
  bool cancelled = false;  ///< left because the system took it away or touches are blocked
  bool strayed = false;    ///< has been farther from its start than a tap may go
  bool tapped = false;     ///< left in this frame, soon and near its start
  int taps = 0;            ///< how many taps came here quickly one after another, with this one
  /// Whether the finger landed on an interface element that takes touches, and whether it is over
  /// one now.
  bool startedOverInterface = false, overInterface = false;

  Vector2 Moved() const { return point - last; }
  /// `Moved` in pixels of a 200 dpi screen, so that gestures feel the same on every screen.
  Vector2 ScaledMoved() const;
};

/// Fingers, gestures and keys of this frame.
namespace Input {

const std::vector<Finger>& Fingers();
/// Null if there is none. If a finger left and landed again within a frame, returns the new one.
const Finger* FindFinger(int number);
/// How much two fingers, or the mouse's wheel, spread in this frame (1: not at all), and around
/// which point. Ignores what began over the interface.
float Pinch();
Vector2 PinchPoint();

// Keys are named "Escape", "A", "F1", "Left". While the player types, keys go only to the text.
bool IsKeyDown(std::string_view key);
bool WasKeyPressed(std::string_view key);
/// Raised when Escape, which stands for the phone's back key, is let go.
Signal<>& BackPressed();

// Raised before any `Tick`, after the interface has been told. The moves of a frame are raised as
// one.
Signal<const Finger&>& FingerLanded();
Signal<const Finger&>& FingerMoved();
Signal<const Finger&>& FingerLeft();  ///< also when it was cancelled
Signal<const Finger&>& FingerTapped();

/// Keeps fingers from the interface and the world, and cancels those on the screen. Each
/// `Block(true)` has to be followed by one `Block(false)`.
void Block(bool blocked);
bool IsBlocked();

/// Sends all that is typed to `target`, with the help of the system's input methods. `field` is
/// where the text stands, in pixels. The former target gets `OnTypingEnd`.
void StartTyping(TextTarget& target, const Rect& field);
void StopTyping(TextTarget& target);
/// While no text is being typed, letters go to this target, which then has to call `StartTyping`.
/// Of several, the last one counts. Until then, keys stay with the game.
void AwaitTyping(TextTarget& target, bool awaits);
const TextTarget* TypingTarget();

// Called by the frame loop.
void StartFrame();
void Take(const WindowEvent& event);
/// Passes on the last moves of the frame.
void FinishEvents();
/// Called when the window is hidden. Cancels fingers and forgets keys that are down.
void LetGo();

}  // namespace Input
