#pragma once

#include <utility>

#include "Engine/App/Window.h"
#include "Engine/Drawing/SilentDrawDevice.h"

/// A window that reports what it is told and draws nothing.
class SilentWindow : public Window {
 public:
  explicit SilentWindow(int width = 1080, int height = 1920);

  void Report(WindowEvent event) { _events.push_back(std::move(event)); }

  std::vector<WindowEvent> TakeEvents() override { return std::exchange(_events, {}); }
  DrawDevice& Drawing() override { return _drawing; }
  Vector2 Size() const override { return _drawing.Size(); }
  float Density() const override { return 420; }
  void Resize(int width, int height) override;
  void SendToBackground() override { Report({.kind = WindowEvent::Kind::Hidden}); }
  void StartText(const Rect& field) override {}
  void StopText() override {}
  void Wait(double seconds) override {}

 private:
  SilentDrawDevice _drawing;
  std::vector<WindowEvent> _events;
};
