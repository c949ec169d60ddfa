/*
 * Sizes and places the window when it opens, keeps it fitting its screen, and hands its size on to
 * the next run. NoteSize is meant to be called again and again: it records the present size and,
 * at every 60th call, checks whether the screen has shrunk. The destructor stores what was
 * recorded last.
 */
#include "Engine/App/DesktopPlace.h"

#include <utility>

#include <SDL.h>

#include "Engine/App/X11/BesideSdl.h"
#include "Engine/Drawing/Bitmap.h"
#include "Engine/Storage/Files.h"

namespace {

constexpr const char* IconFile = "build/content/Atlases/app_icon.png";
/// Left free above a window whose frame is unknown.
constexpr int UsualTitleBar = 40;

Rect ToRect(const SDL_Rect& rect) {
  return {static_cast<float>(rect.x), static_cast<float>(rect.y), static_cast<float>(rect.w),
          static_cast<float>(rect.h)};
}

bool FillsDesktop(SDL_Window* window) {
  return SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN);
}

}  // namespace

DesktopPlace::DesktopPlace(SDL_Window* window) : _window(window) {
  std::optional<WindowFit::Memory> known = WindowFit::Recall();
  // `shape` is copied now, so the second fit starts from the window's first size and not from the
  // guess.
  auto fit = [&, shape = Bounds().Size()] {
    Rect room = Room();
    return WindowFit::Within(room, known ? known->size : room.Fitted(shape).Size(), room.Center());
  };
  SetIcon();
  SDL_SetWindowMinimumSize(_window, WindowFit::LeastSize, WindowFit::LeastSize);
  Rect guess = fit();
  SDL_SetWindowSize(_window, static_cast<int>(guess.width), static_cast<int>(guess.height));
  SDL_ShowWindow(_window);
  SDL_PumpEvents();  // its frame is not known before this

  // Fitted again, because Room can now subtract the real borders.
  Rect place = fit();
  MoveTo(place);
  _memory = {place.Size(), known && known->isMaximised};
  _screen = SDL_GetWindowDisplayIndex(_window);
  _room = Room();
  // Comes last, so that the window has an ordinary size and place to return to.
  if (_memory.isMaximised) SDL_MaximizeWindow(_window);
}

DesktopPlace::~DesktopPlace() { WindowFit::Remember(_memory); }

void DesktopPlace::AskForSize(Vector2 size) {
  if (!FillsDesktop(_window)) MoveTo(WindowFit::Within(Room(), size, Bounds().Center()));
}

void DesktopPlace::NoteSize() {
  if (SDL_GetWindowFlags(_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) return;
  FollowRoom();
  _memory.isMaximised = FillsDesktop(_window);
  // While the window fills the desktop, the last ordinary size is kept.
  if (!_memory.isMaximised) _memory.size = Bounds().Size();
}

/// Fits the window in again if its screen has taken a lower resolution.
void DesktopPlace::FollowRoom() {
  constexpr int FramesBetweenLooks = 60;  // because a look asks the window system
  if (++_frames % FramesBetweenLooks != 0) return;
  Rect formerRoom = std::exchange(_room, Room());
  int formerScreen = std::exchange(_screen, SDL_GetWindowDisplayIndex(_window));
  bool isSmaller = _room.width < formerRoom.width || _room.height < formerRoom.height;
  // A window dragged to a smaller screen is left alone; only a change on the same screen counts.
  if (isSmaller && _screen == formerScreen) AskForSize(Bounds().Size());
}

void DesktopPlace::MoveTo(const Rect& place) {
  int width = static_cast<int>(place.width), height = static_cast<int>(place.height);
  if (!RequestSizeOnX11(_window, width, height)) SDL_SetWindowSize(_window, width, height);
  SDL_SetWindowPosition(_window, static_cast<int>(place.x), static_cast<int>(place.y));
}

Rect DesktopPlace::Bounds() const {
  SDL_Rect bounds{};
  SDL_GetWindowPosition(_window, &bounds.x, &bounds.y);
  SDL_GetWindowSize(_window, &bounds.w, &bounds.h);
  return ToRect(bounds);
}

Rect DesktopPlace::Room() const {
  SDL_Rect usable{};
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(_window), &usable) != 0) return Bounds();
  int top = 0, left = 0, bottom = 0, right = 0;
  SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right);
  // With no known borders, a usable area of 1920 by 1080 at the origin gives a room that starts at
  // 40 and is 1040 high.
  if (top == 0) top = UsualTitleBar;
  return ToRect(
      {usable.x + left, usable.y + top, usable.w - left - right, usable.h - top - bottom});
}

void DesktopPlace::SetIcon() {
  std::optional<Bitmap> icon = DecodePicture(Files::Read(Files::Packaged(IconFile)).value_or(""));
  if (!icon) return;
  // The surface borrows the bitmap's pixels, four bytes each, so `icon` must outlive it. SDL
  // copies them for the window, so the surface can be freed straight away.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
      icon->pixels.data(), icon->width, icon->height, 32, icon->width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(_window, surface);
  SDL_FreeSurface(surface);
}
