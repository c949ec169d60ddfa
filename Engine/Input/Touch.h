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
  bool cancelled = false;  ///< left because the system took it away or somebody blocks touches
  bool strayed = false;    ///< has been farther from its start than a tap may go
  bool tapped = false;     ///< left in this frame, soon and where it landed
  int taps = 0;            ///< with this one, how many taps came quickly one after another here
  /// Whether an interface element that takes touches lay under it at its landing, and lies there
  /// now.
  bool startedOverInterface = false, overInterface = false;

  Vector2 Moved() const { return point - last; }
  /// The same in pixels of a 200 dpi screen, so that gestures feel alike everywhere.
  Vector2 ScaledMoved() const;
};

/// Fingers, gestures and keys of this frame.
namespace Input {

const std::vector<Finger>& Fingers();
/// Null when there is none; the last one, should the same have left and landed within a frame.
const Finger* FindFinger(int number);
/// How much two fingers, or the mouse's wheel, spread in this frame (1: not at all), and around
/// which point. What began over the interface is none of the world's business.
float Pinch();
Vector2 PinchPoint();

// Keys are named "Escape", "A", "F1", "Left". While somebody types, they go to the text alone.
bool IsKeyDown(std::string_view key);
bool WasKeyPressed(std::string_view key);
/// Escape stands for the phone's back key. Raised when it is let go.
Signal<>& BackPressed();

// Raised before any `Tick`, after the interface has heard of it; the moves of a frame as one.
Signal<const Finger&>& FingerLanded();
Signal<const Finger&>& FingerMoved();
Signal<const Finger&>& FingerLeft();  ///< also when it was cancelled
Signal<const Finger&>& FingerTapped();

/// No finger reaches interface or world while anybody blocks; those on the screen are cancelled.
/// Everybody who blocks has to end it once.
void Block(bool blocked);
bool IsBlocked();

/// Gives a text all that is typed, with the help of the system's input methods; `field` is where it
/// stands, in pixels. Whoever typed before hears `OnTypingEnd`.
void StartTyping(TextTarget& target, const Rect& field);
void StopTyping(TextTarget& target);
/// What is typed while nobody types goes to this text, which is then to start. Of several, to the
/// last. Keys stay with the game until then.
void AwaitTyping(TextTarget& target, bool awaits);
const TextTarget* TypingTarget();

// For the frame loop.
void StartFrame();
void Take(const WindowEvent& event);
/// Tells of the moves that came last.
void FinishEvents();
/// The window is out of sight: no more is heard of fingers and keys that are down.
void LetGo();

}  // namespace Input
