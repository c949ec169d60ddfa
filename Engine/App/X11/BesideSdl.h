#pragma once

struct SDL_Window;

// What SDL leaves undone on X11. On other window systems these do nothing.

/// Asks the window manager for another size, which the window takes only once it is granted. (Asked
/// through SDL, it believes in a size that was refused.) False on other window systems.
bool RequestSizeOnX11(SDL_Window* window, int width, int height);

/// The left button has been let go over another window. SDL believes it to be held, and would
/// swallow its next press.
void ReleaseMouseOnX11(SDL_Window* window);

/// A server that goes ends the program as Ctrl+C does, and not at once.
void OutliveServerOnX11(SDL_Window* window);
/// Then whoever takes leave of it waits for ever.
bool HasLostServerOnX11();
