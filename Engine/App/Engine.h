#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "Engine/App/PicturePace.h"
#include "Engine/App/Window.h"
#include "Engine/Network/Web.h"
#include "Engine/Sound/SoundDevice.h"

/// The running program: its devices and the frame in which everything has its turn.
class Engine {
 public:
  struct Devices {
    std::unique_ptr<Window> window;
    std::unique_ptr<SoundDevice> sound;  ///< a silent one when left out
    std::unique_ptr<WebDevice> web;      ///< the same
  };

  explicit Engine(Devices devices);
  ~Engine();
  Engine(const Engine&) = delete;

  /// One frame, `elapsed` seconds after the last one. The order of its steps is the contract of
  /// Engine/README.md. Of several that share a picture, only the last is seen.
  void RunFrame(double elapsed, int framesToPicture = 1);
  /// The running one and those after it, up to the one that is seen.
  int FramesToPicture() const { return _framesToPicture; }
  /// As many frames as the next picture needs, `elapsed` seconds after the last one.
  void RunToPicture(double elapsed);
  /// Pictures at the pace of the screen until somebody quits.
  void Run();
  static void Quit();
  /// Frames that nobody looks at need no drawing: tools and tests step through them. 1 draws them
  /// all, 10 each tenth, 0 none.
  void DrawEach(int frames) { _drawEach = frames; }
  /// As if the window had reported it: for those who play in a player's place.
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
