#pragma once

struct SDL_Window;

/// Asks the window manager for another size, which the window takes only once it is granted. (Asked
/// through SDL, it believes in a size that was refused.) False on other window systems.
bool RequestSizeOnX11(SDL_Window* window, int width, int height);
