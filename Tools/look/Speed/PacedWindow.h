#pragma once

#include <chrono>
#include <memory>
#include <vector>

#include "Engine/App/Window.h"

/// A window that keeps a pace, and notes what each frame has cost. It has the pictures of a real
/// one, but draws only now and then: without a graphics card, drawing would take most of the time.
class PacedWindow : public Window {
 public:
  struct Frame {
    double processor = 0;  ///< seconds of the main thread, without drawing
    double length = 0;     ///< until drawing began, with all that the frame has waited for
    int pages = 0;         ///< pages of pictures that it began to read
  };

  /// `beat` is the shortest length of a frame, in seconds.
  PacedWindow(std::unique_ptr<Window> real, double beat);

  /// The frames that have ended since the last call.
  std::vector<Frame> TakeFrames();

  std::vector<WindowEvent> TakeEvents() override;
  DrawDevice& Drawing() override { return _drawing; }
  Vector2 Size() const override { return _real->Size(); }
  float Density() const override { return _real->Density(); }
  void Resize(int width, int height) override { _real->Resize(width, height); }
  void SendToBackground() override { _real->SendToBackground(); }
  void StartText(const Rect& field) override { _real->StartText(field); }
  void StopText() override { _real->StopText(); }
  void Wait(double seconds) override { _real->Wait(seconds); }

 private:
  using Clock = std::chrono::steady_clock;

  /// Lets the real device keep the pictures.
  class Drawer : public DrawDevice {
   public:
    explicit Drawer(PacedWindow& window) : _window(window) {}
    std::shared_ptr<Texture> MakeTexture(int width, int height, Texture::Format format,
                                         const std::uint8_t* pixels, bool smooth) override;
    Vector2 Size() const override { return _window.Size(); }
    void Draw(const DrawList& list, const Color& background) override;
    Bitmap Capture() override { return _window._real->Drawing().Capture(); }

   private:
    PacedWindow& _window;
  };

  void StartFrame();
  void EndFrame();

  std::unique_ptr<Window> _real;
  Drawer _drawing{*this};
  std::vector<Frame> _frames;
  Clock::duration _beat;
  Clock::time_point _start, _nextFrame;
  double _processorAtStart = 0;
  int _pages = 0, _undrawn = 0;
};
