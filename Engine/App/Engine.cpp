#include "Engine/App/Engine.h"

#include <algorithm>

#include <malloc.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/App/Device.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Input/Collider.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Network/SilentWeb.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Scene/World.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Timers.h"

namespace {

Engine* running = nullptr;

/// Seconds in the background after which the game rests. Resting and returning cost 50 ms each, too
/// much for a short break.
constexpr double RestsAfter = 1;

/// A gap of this many seconds between two frames means that the machine, or the program, has slept.
constexpr double LongestWait = 60;

/// Pictures take blocks of some megabytes, and the first use of new memory costs more than decoding
/// them. So all threads share one heap, which keeps its memory. This has to be set before any
/// thread begins.
const bool isMemoryKept = [] {
  constexpr int LargestKept = 32 << 20, MostKept = 256 << 20;
  return mallopt(M_ARENA_MAX, 1) && mallopt(M_MMAP_THRESHOLD, LargestKept) &&
         mallopt(M_TRIM_THRESHOLD, MostKept);
}();

void ClearGame() {
  World::Clear();
  Scheduler::Clear();
  Timers::Clear();
  MainThread::Clear();
}

}  // namespace

Engine::Engine(Devices devices) : _devices(std::move(devices)) {
  running = this;
  if (!_devices.sound) _devices.sound = MakeSilentSoundDevice();
  if (!_devices.web) _devices.web = std::make_unique<SilentWeb>();
  MainThread::Open();
}

Engine::~Engine() {
  SetHidden(true);
  World::AppQuit();
  MainThread::Close();
  Workers::Stop();
  ClearGame();
  Settings::Save();
  Files::Flush();
  Reset::All();
  ClearGame();  // a reset may have begun something
  running = nullptr;
}

Engine* Engine::Running() { return running; }
void Engine::Quit() {
  if (running) running->_quitting = true;
}

void Engine::RunFrame(double elapsed, int framesToPicture) {
  bool wasHidden = _hidden;
  _framesToPicture = framesToPicture;
  if (_hidden) TakeWindowEvents();
  if (_hidden) return StayHidden(elapsed);

  Clock::StartFrame(elapsed, framesToPicture == 1);
  if (elapsed >= LongestWait && !wasHidden) TellOfSleep(elapsed);
  Log::Deliver();
  Scheduler::Step("", [] {});  // resumes tasks that were released between two frames
  MainThread::RunPosted();
  TakeWindowEvents();
  if (_hidden) return;

  World::StartNew();
  World::FixedTick();
  Collider::TellTouching();
  World::Tick();
  Timers::RunDue();
  Scheduler::ResumeDue();
  Animator::UpdateAll();
  Motions::Update();
  Mixer::Update();
  World::StartNew();
  World::LateTick();
  Layout::RunMarked();
  Scheduler::ResumeEndOfFrame();
  World::StartNew();
  Animator::PoseNew();
  Layout::RunMarked();
  IsoObject::SortAll();
  Draw();
  World::RemoveMarked();
  Scenes::TakeEffect();
  Scheduler::ReportUnseenErrors();
}

void Engine::Run() {
  for (double last = Clock::SinceStart(); !_quitting;) {
    if (_hidden) _devices.window->Wait(0.5);
    double now = Clock::SinceStart();
    RunToPicture(now - std::exchange(last, now));
  }
}

void Engine::RunToPicture(double elapsed) {
  const int frames = _pace.Frames(elapsed, std::exchange(_drawing, 0));
  for (int left = frames; left > 0 && !_quitting; --left) RunFrame(elapsed / frames, left);
}

void Engine::TakeWindowEvents() {
  Input::StartFrame();
  std::vector<WindowEvent> events = _devices.window->TakeEvents();
  std::ranges::move(std::exchange(_reported, {}), std::back_inserter(events));
  for (const WindowEvent& event : events) {
    switch (event.kind) {
      case WindowEvent::Kind::Hidden:
        SetHidden(true);
        break;
      case WindowEvent::Kind::Shown:
        SetHidden(false);
        break;
      case WindowEvent::Kind::CloseRequested:
        Quit();
        break;
      case WindowEvent::Kind::Resized:
        Canvas::FollowCameras();
        Scheduler::Step("Device.ScreenChanged", [] { Device::ScreenChanged()(); });
        break;
      default:
        Input::Take(event);
    }
  }
  Input::FinishEvents();
  if (Input::WasKeyPressed("F2")) Device::TurnScreen();
  if (Input::WasKeyPressed("F3")) Device::SetNotch(!Device::HasNotch());
}

void Engine::SetHidden(bool hidden) {
  if (_hidden == hidden) return;
  _hidden = hidden;
  _hiddenFor = 0;
  if (hidden) Input::LetGo();
  World::AppPause(hidden);
  _devices.sound->PauseAll(hidden || Mixer::IsPaused());
  if (hidden) Settings::Save();  // no timer runs until it is shown again
}

/// Phones close the largest of their hidden programs first, and players want their level back as
/// they left it. So the game saves all, and gives back memory that it does not need meanwhile.
void Engine::StayHidden(double seconds) {
  Clock::Pass(seconds);
  const bool wasResting = _hiddenFor >= RestsAfter;
  _hiddenFor += seconds;
  if (wasResting || _hiddenFor < RestsAfter) return;
  Files::Flush();
  _devices.sound->Rest();
  _devices.window->Drawing().Unheld().LetGo();
  malloc_trim(0);
}

/// Windows are not told when the machine goes to sleep. So the pause is told afterwards, on the
/// clock of the last frame.
void Engine::TellOfSleep(double seconds) {
  Clock::TellAsOf(seconds, [this] { SetHidden(true); });
  SetHidden(false);
}

/// Draws nothing while the game closes, because its screen may be gone.
void Engine::Draw() {
  if (_quitting) return;
  const bool isSeen = _framesToPicture == 1;
  if (!isSeen) SceneDrawing::SkipFrame();
  const bool isDue = isSeen && _drawEach && ++_framesSinceDrawn >= _drawEach;
  if (!isDue && !SceneDrawing::IsCaptured()) return;
  _framesSinceDrawn = 0;
  const double start = Clock::SinceStart();
  SceneDrawing::DrawFrame(_devices.window->Drawing());
  _drawing += Clock::SinceStart() - start;
}
