#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "Engine/App/PicturePace.h"
#include "Engine/App/Window.h"
#include "Engine/Network/Web.h"
#include "Engine/Sound/SoundDevice.h"

/// The running program: its devices and its frames.
class Engine {
 public:
  struct Devices {
    std::unique_ptr<Window> window;
    std::unique_ptr<SoundDevice> sound;  ///< by default a silent one
    std::unique_ptr<WebDevice> web;      ///< by default a silent one
  };

  explicit Engine(Devices devices);
  ~Engine();
  Engine(const Engine&) = delete;

  /// Runs one frame, `elapsed` seconds after the last one. Engine/README.md describes the order of
  /// its steps. Of several frames that share a picture, only the last is drawn.
  void RunFrame(double elapsed, int framesToPicture = 1);
  /// How many frames are left up to the next picture, with the running one.
  int FramesToPicture() const { return _framesToPicture; }
  /// Runs as many frames as the next picture needs, `elapsed` seconds after the last picture.
  void RunToPicture(double elapsed);
  /// Runs frames at the pace of the screen until `Quit`.
  void Run();
  static void Quit();
  /// Draws only some frames, for tools and tests that step through them unseen: 1 draws all, 10
  /// every tenth, 0 none.
  void DrawEach(int frames) { _drawEach = frames; }
  /// Adds an event as if the window had reported it. For tests and tools that play like a player.
  void Report(WindowEvent event) { _reported.push_back(std::move(event)); }

  Window& GetWindow() { return *_devices.window; }
  SoundDevice& Sound() { return *_devices.sound; }
  WebDevice& Web() { return *_devices.web; }
  static Engine* Running();

 private:
  void TakeWindowEvents();
  void SetHidden(bool hidden);
  void StayHidden(double seconds);
  void TellOfSleep(double seconds);
  void Draw();

  Devices _devices;
  std::vector<WindowEvent> _reported;
  bool _hidden = false;
  double _hiddenFor = 0;  // seconds
  int _drawEach = 1, _framesSinceDrawn = 0;
  int _framesToPicture = 1;
  PicturePace _pace;
  double _drawing = 0;  // seconds that the last picture took
  bool _quitting = false;
};
