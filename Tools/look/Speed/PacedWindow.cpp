#include "Tools/look/Speed/PacedWindow.h"

#include <algorithm>
#include <ctime>
#include <thread>
#include <utility>

#include <GLES3/gl3.h>

using namespace std::chrono;

namespace {

constexpr int FramesForEachDrawn = 30;

/// The calling thread's, in seconds.
double ProcessorTime() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) + 1e-9 * static_cast<double>(time.tv_nsec);
}

}  // namespace

PacedWindow::PacedWindow(std::unique_ptr<Window> real, double beat)
    : _real(std::move(real)), _beat(duration_cast<Clock::duration>(duration<double>(beat))) {
  StartFrame();
}

std::vector<PacedWindow::Frame> PacedWindow::TakeFrames() { return std::exchange(_frames, {}); }

std::vector<WindowEvent> PacedWindow::TakeEvents() { return _real->TakeEvents(); }

void PacedWindow::StartFrame() {
  _start = steady_clock::now();
  _processorAtStart = ProcessorTime();
}

void PacedWindow::EndFrame() {
  _frames.push_back({.processor = ProcessorTime() - _processorAtStart,
                     .length = duration<double>(steady_clock::now() - _start).count(),
                     .pages = std::exchange(_pages, 0)});
}

std::shared_ptr<Texture> PacedWindow::Drawer::MakeTexture(int width, int height,
                                                          Texture::Format format,
                                                          const std::uint8_t* pixels, bool smooth) {
  if (!pixels && format == Texture::Format::Color) ++_window._pages;  // a page that is filled later
  return _window._real->Drawing().MakeTexture(width, height, format, pixels, smooth);
}

/// For the player, a frame ends here. What the engine cleans up afterwards counts for the next.
void PacedWindow::Drawer::Draw(const DrawList& list, const Color& background) {
  _window.EndFrame();
  if (++_window._undrawn == FramesForEachDrawn) {
    _window._real->Drawing().Draw(list, background);
    glFinish();
    _window._undrawn = 0;
  }
  std::this_thread::sleep_until(_window._nextFrame);
  _window._nextFrame = std::max(_window._nextFrame + _window._beat, steady_clock::now());
  _window.StartFrame();
}
