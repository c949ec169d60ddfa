// In a folder of its own, so that it is never joined with files of ours: X11 has a `Window` too.

#include "Engine/App/X11/SizeRequest.h"

#include <SDL_syswm.h>

bool RequestSizeOnX11(SDL_Window* window, int width, int height) {
  SDL_SysWMinfo system{};
  SDL_VERSION(&system.version);
  if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return false;
  XResizeWindow(system.info.x11.display, system.info.x11.window, width, height);
  XFlush(system.info.x11.display);
  return true;
}
