#include "Engine/App/SilentWindow.h"

SilentWindow::SilentWindow(int width, int height)
    : _drawing({static_cast<float>(width), static_cast<float>(height)}) {}

void SilentWindow::Resize(int width, int height) {
  _drawing.Resize({static_cast<float>(width), static_cast<float>(height)});
  Report({.kind = WindowEvent::Kind::Resized});
}
