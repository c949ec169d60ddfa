// Alone in its folder, so that the build never joins it with other files: X11 has a `Window` too.

#include "Engine/App/X11/BesideSdl.h"

#include <csignal>
#include <optional>

#include <SDL_syswm.h>

namespace {

bool hasLostServer = false;

struct Place {
  Display* display;
  Window window;
};

std::optional<Place> PlaceOf(SDL_Window* window) {
  SDL_SysWMinfo system{};
  SDL_VERSION(&system.version);
  if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11)
    return std::nullopt;
  return Place{system.info.x11.display, system.info.x11.window};
}

}  // namespace

bool RequestSizeOnX11(SDL_Window* window, int width, int height) {
  std::optional<Place> place = PlaceOf(window);
  if (!place) return false;
  XResizeWindow(place->display, place->window, width, height);
  XFlush(place->display);
  return true;
}

void ReleaseMouseOnX11(SDL_Window* window) {
  std::optional<Place> place = PlaceOf(window);
  if (!place) return;
  XEvent release{};
  release.xbutton = {
      .type = ButtonRelease, .display = place->display, .window = place->window, .button = Button1};
  XSendEvent(place->display, place->window, False, NoEventMask, &release);
  XFlush(place->display);
}

void OutliveServerOnX11(SDL_Window* window) {
  std::optional<Place> place = PlaceOf(window);
  if (!place) return;
  XSetIOErrorHandler([](Display*) { return 0; });  // the usual one exits
  auto end = [](Display*, void*) {
    hasLostServer = true;
    std::raise(SIGTERM);
  };
  XSetIOErrorExitHandler(place->display, end, nullptr);
}

bool HasLostServerOnX11() { return hasLostServer; }
