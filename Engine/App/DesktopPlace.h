#pragma once

#include "Engine/App/WindowFit.h"

struct SDL_Window;

/// Keeps a window within the usable desktop, and its size from one start to the next.
class DesktopPlace {
 public:
  /// Shows a hidden window: as the player left it, or else as large as fits, in the window's own
  /// shape.
  explicit DesktopPlace(SDL_Window* window);
  ~DesktopPlace();
  DesktopPlace(const DesktopPlace&) = delete;

  /// Asks the window manager for a size, in points. A maximised window stays as it is.
  void AskForSize(Vector2 size);
  /// Called after the window's events have been taken.
  void NoteSize();

 private:
  void FollowRoom();
  void MoveTo(const Rect& place);
  Rect Bounds() const;
  Rect Room() const;
  void SetIcon();

  SDL_Window* _window;
  WindowFit::Memory _memory;
  int _frames = 0;
  int _screen = 0;
  Rect _room;  // as last seen on that screen
};
