#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Math/Rect.h"

/// Something that the player, the window or the system did, as the window reports it between two
/// frames.
struct WindowEvent {
  enum class Kind {
    FingerDown,  // these four have `finger` and `point`
    FingerMove,  // only while it is down
    FingerUp,
    FingerCancel,  ///< the system took the touch away
    Wheel,         ///< `amount` of notches away from the player, at `point`
    KeyDown,       ///< `key`; repeated while it is held
    KeyUp,         ///< `key`
    Text,          ///< `text` was typed
    TextEdit,      ///< `text` is being composed by an input method; empty when that is over
    Resized,
    Hidden,  ///< minimised, or otherwise out of sight
    Shown,
    CloseRequested,
  };
  Kind kind = Kind::Resized;
  int finger = 0;  ///< 0 is the mouse's left button; touches have the lowest free number from 1
  Vector2 point;   ///< pixels from the lower left
  float amount = 0;
  std::string key;  ///< as named by `Keys`: "Escape", "A", "F1", "Left"
  std::string text;
};

/// The window, or what stands in for one. Its drawing device lives as long as it does.
class Window {
 public:
  struct Options {
    std::string title = "Brindlewick";
    int width = 540, height = 960;  ///< on a desktop only the shape, at the first start
    bool offscreen = false;         ///< draws through the real renderer without a display
  };

  virtual ~Window() = default;
  /// What has happened since the last call, in order.
  virtual std::vector<WindowEvent> TakeEvents() = 0;
  virtual DrawDevice& Drawing() = 0;
  virtual Vector2 Size() const = 0;                ///< in pixels
  virtual float Density() const = 0;               ///< dots per inch
  virtual void Resize(int width, int height) = 0;  ///< in pixels
  /// Called when the player leaves the game: a phone hides it, a desktop closes it.
  virtual void SendToBackground() = 0;
  /// Begins to take text from the system's input methods. `field` is the text's place, in pixels
  /// from the lower left.
  virtual void StartText(const Rect& field) = 0;
  virtual void StopText() = 0;
  /// Waits for an event, for at most `seconds`; used while the window is hidden.
  virtual void Wait(double seconds) = 0;
};

/// Throws std::runtime_error, with a sentence for the player, if no window can be opened.
std::unique_ptr<Window> OpenWindow(const Window::Options& options);
