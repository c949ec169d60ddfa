#pragma once

struct SDL_Window;

// What SDL leaves undone on X11. On other window systems these do nothing.

/// Asks the window manager for another size, which comes later or not at all. (SDL itself would
/// report a size that was refused.) False on other window systems.
bool RequestSizeOnX11(SDL_Window* window, int width, int height);

/// Tells SDL that the left button was let go over another window. SDL would otherwise take it for
/// held, and swallow its next press.
void ReleaseMouseOnX11(SDL_Window* window);

/// Makes a lost X server end the program as Ctrl+C does, and not at once.
void OutliveServerOnX11(SDL_Window* window);
/// Whether the X server is lost. Closing a window would then wait forever.
bool HasLostServerOnX11();
