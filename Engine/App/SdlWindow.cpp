#include <algorithm>
#include <chrono>
#include <cmath>
#include <csignal>
#include <map>
#include <optional>
#include <stdexcept>
#include <string_view>
#include <thread>
#include <utility>

#include <SDL.h>
#include <glib.h>

#include "Engine/App/DesktopPlace.h"
#include "Engine/App/Window.h"
#include "Engine/App/X11/BesideSdl.h"
#include "Engine/Drawing/GlDrawDevice.h"
#include "Engine/Input/Mouse.h"

namespace {

using Kind = WindowEvent::Kind;

[[noreturn]] void Refuse(const std::string& sentence) {
  throw std::runtime_error(sentence + " (" + SDL_GetError() + ")");
}

/// Ends the game when its terminal is closed, as SDL does at Ctrl+C. Writing to the closed terminal
/// must not end it sooner.
void EndWithTerminal() {
  if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
    std::signal(SIGHUP, SIG_IGN);  // "nohup"
  std::signal(SIGPIPE, SIG_IGN);
}

/// Keys without an ASCII character are named as on a US keyboard, so that each layout has Ctrl+V.
std::string NameOf(const SDL_Keysym& key) {
  constexpr SDL_Keycode Ascii = 128;
  const bool isNamed = key.sym < Ascii || (key.sym & SDLK_SCANCODE_MASK);
  return isNamed ? SDL_GetKeyName(key.sym) : SDL_GetScancodeName(key.scancode);
}

/// Keeps the system's video open as long as a window of ours is.
class VideoSystem {
 public:
  explicit VideoSystem(bool offscreen) : _offscreen(offscreen) {
    if (offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // The click that brings the window to the front is a tap too.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    _ready = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    if (offscreen) SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    // Without a display the system may fall back to drawing where nobody sees it.
    if (!_ready || (!offscreen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")) {
      Quit();
      throw std::runtime_error(
          "There is no display to open the game on. Start it from a desktop, or without a screen "
          "with: xvfb-run -a ./play");
    }
    SDL_StopTextInput();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // With a depth or stencil buffer, the software renderer also draws what an opaque picture
    // hides.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
  }
  /// On a desktop, video stays open until the program ends: the driver may take long to close it.
  ~VideoSystem() {
    if (_offscreen) Quit();
  }
  VideoSystem(const VideoSystem&) = delete;

 private:
  void Quit() {
    if (_ready) SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  const bool _offscreen;
  bool _ready = false;
};

void CloseWindow(SDL_Window* window) {
  if (!HasLostServerOnX11()) SDL_DestroyWindow(window);
}

using WindowHandle = std::unique_ptr<SDL_Window, decltype(&CloseWindow)>;
using ContextHandle = std::unique_ptr<void, decltype(&SDL_GL_DeleteContext)>;

class SdlWindow : public Window {
 public:
  explicit SdlWindow(const Options& options)
      : _title(options.title),
        _video(options.offscreen),
        _offscreen(options.offscreen),
        _window(Open(options.width, options.height)),
        _context(SDL_GL_CreateContext(_window.get()), SDL_GL_DeleteContext) {
    if (!_context) Refuse("The graphics driver offers no OpenGL ES 3.");
    if (!_offscreen) {
      _place.emplace(_window.get());
      OutliveServerOnX11(_window.get());
      EndWithTerminal();
    }
    SDL_GL_SetSwapInterval(_offscreen ? 0 : 1);
    _drawing = MakeGlDrawDevice([this] { return Size(); }, [this] { Show(); });
    _reportedSize = Size();
  }

  std::vector<WindowEvent> TakeEvents() override {
    SDL_Event event;
    while (SDL_PollEvent(&event)) Take(event);
    if (_place) _place->NoteSize();
    if (Size() != _reportedSize) {
      _reportedSize = Size();
      Report(Kind::Resized);
    }
    return std::exchange(_events, {});
  }

  DrawDevice& Drawing() override { return *_drawing; }

  Vector2 Size() const override {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  /// At least the usual 96, because a mouse moves by as many pixels on a large screen as elsewhere.
  float Density() const override {
    float density = 0;
    SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window.get()), &density, nullptr, nullptr);
    return std::max(density, 96 * PixelsPerPoint());
  }

  void SendToBackground() override { Report(Kind::CloseRequested); }

  void Resize(int width, int height) override {
    if (_place) {
      Vector2 pixels{static_cast<float>(width), static_cast<float>(height)};
      return _place->AskForSize(pixels / PixelsPerPoint());
    }
    // The pixels behind an offscreen window keep their first size, so another window is opened.
    WindowHandle successor = Open(width, height);
    SDL_GL_MakeCurrent(successor.get(), _context.get());
    _window = std::move(successor);
    SDL_FlushEvent(SDL_WINDOWEVENT);  // the old one reports that it was closed
  }

  void StartText(const Rect& field) override {
    float scale = PixelsPerPoint();
    SDL_Rect area{static_cast<int>(field.x / scale),
                  static_cast<int>((Size().y - field.Top()) / scale),
                  static_cast<int>(field.width / scale), static_cast<int>(field.height / scale)};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
  }

  void StopText() override { SDL_StopTextInput(); }

  void Wait(double seconds) override {
    SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(seconds * 1000)));
  }

 private:
  WindowHandle Open(int width, int height) const {
    Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (!_offscreen) flags |= SDL_WINDOW_HIDDEN;  // until it has its place
    WindowHandle window(SDL_CreateWindow(_title.c_str(), SDL_WINDOWPOS_CENTERED,
                                         SDL_WINDOWPOS_CENTERED, width, height, flags),
                        CloseWindow);
    if (!window) Refuse("The system opens no window for OpenGL ES 3.");
    return window;
  }

  /// Waits for the screen. If the driver does not wait, keeps to 60 frames a second by itself. This
  /// beat is slightly faster, so that it never delays a screen that sets the pace.
  void Show() {
    SDL_GL_SwapWindow(_window.get());
    if (_offscreen) return;
    using namespace std::chrono;
    constexpr auto beat = duration_cast<steady_clock::duration>(duration<double>(1 / 60.5));
    std::this_thread::sleep_until(_nextFrame);
    _nextFrame = std::max(_nextFrame + beat, steady_clock::now());
  }

  float PixelsPerPoint() const {
    int width = 0;
    SDL_GetWindowSize(_window.get(), &width, nullptr);
    return width > 0 ? Size().x / static_cast<float>(width) : 1;
  }

  /// From the system's window coordinates, which count from the top.
  Vector2 Place(float x, float y) const {
    float scale = PixelsPerPoint();
    return {x * scale, Size().y - y * scale};
  }

  void Report(Kind kind) { _events.push_back({.kind = kind}); }

  void ReportFinger(Kind kind, int finger, Vector2 point) {
    _events.push_back({.kind = kind, .finger = finger, .point = point});
  }

  void Take(const SDL_Event& event) {
    switch (event.type) {
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.which == SDL_TOUCH_MOUSEID) break;
        if (event.button.button != SDL_BUTTON_LEFT) {
          TakeFurtherButton(event.button);
          break;
        }
        TakeFinger(MouseFinger,
                   event.type == SDL_MOUSEBUTTONDOWN ? Kind::FingerDown : Kind::FingerUp,
                   Place(event.button.x, event.button.y));
        break;
      case SDL_MOUSEMOTION:
        if (event.motion.which == SDL_TOUCH_MOUSEID) break;
        ReportFinger(Kind::FingerMove, Mouse::Pointer, Place(event.motion.x, event.motion.y));
        TakeFinger(MouseFinger, Kind::FingerMove, Place(event.motion.x, event.motion.y));
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP:
        if (event.tfinger.touchId == SDL_MOUSE_TOUCHID) break;
        TakeFinger({event.tfinger.touchId, event.tfinger.fingerId},
                   event.type == SDL_FINGERDOWN     ? Kind::FingerDown
                   : event.type == SDL_FINGERMOTION ? Kind::FingerMove
                                                    : Kind::FingerUp,
                   Vector2{event.tfinger.x, 1 - event.tfinger.y} * Size());
        break;
      case SDL_MOUSEWHEEL:
        if (event.wheel.preciseY == 0) break;
        _events.push_back({.kind = Kind::Wheel,
                           .point = Place(event.wheel.mouseX, event.wheel.mouseY),
                           .amount = event.wheel.preciseY});
        break;
      case SDL_KEYDOWN:
      case SDL_KEYUP:
        _keyWithCtrl = event.key.keysym.mod & KMOD_CTRL ? event.key.keysym.sym : SDLK_UNKNOWN;
        _events.push_back({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp,
                           .key = NameOf(event.key.keysym)});
        break;
      case SDL_TEXTINPUT:
        if (IsOfCommand(event.text.text)) break;
        _events.push_back({.kind = Kind::Text, .text = event.text.text});
        break;
      case SDL_TEXTEDITING:
        _events.push_back({.kind = Kind::TextEdit, .text = event.edit.text});
        break;
      case SDL_TEXTEDITING_EXT:
        _events.push_back({.kind = Kind::TextEdit, .text = event.editExt.text});
        SDL_free(event.editExt.text);
        break;
      case SDL_WINDOWEVENT:
        TakeWindowEvent(event.window.event);
        break;
      case SDL_QUIT:
        Report(Kind::CloseRequested);
        break;
    }
  }

  /// Whether the letter belongs to a key pressed with Ctrl. Latin keys type none then, others do.
  bool IsOfCommand(const char* letter) const {
    return _keyWithCtrl != SDLK_UNKNOWN &&
           g_unichar_tolower(g_utf8_get_char(letter)) == static_cast<gunichar>(_keyWithCtrl);
  }

  void TakeFurtherButton(const SDL_MouseButtonEvent& event) {
    if (event.button != SDL_BUTTON_RIGHT && event.button != SDL_BUTTON_MIDDLE) return;
    bool isRight = event.button == SDL_BUTTON_RIGHT;
    _events.push_back({.kind = event.state == SDL_PRESSED ? Kind::KeyDown : Kind::KeyUp,
                       .point = Place(event.x, event.y),
                       .key = isRight ? Mouse::RightButton : Mouse::MiddleButton});
  }

  void TakeWindowEvent(Uint8 event) {
    if (event == SDL_WINDOWEVENT_LEAVE) ReportFinger(Kind::FingerCancel, Mouse::Pointer, {});
    bool hides = event == SDL_WINDOWEVENT_MINIMIZED || event == SDL_WINDOWEVENT_HIDDEN;
    bool shows = event == SDL_WINDOWEVENT_RESTORED || event == SDL_WINDOWEVENT_SHOWN;
    if (event == SDL_WINDOWEVENT_FOCUS_LOST) CancelFingers();
    if (!(_hidden ? shows : hides)) return;
    _hidden = hides;
    CancelFingers();
    Report(_hidden ? Kind::Hidden : Kind::Shown);
  }

  /// The system may never report the end of these touches.
  void CancelFingers() {
    if (_fingers.contains(MouseFinger)) ReleaseMouseOnX11(_window.get());
    for (auto& [id, finger] : _fingers)
      ReportFinger(Kind::FingerCancel, finger.number, finger.point);
    _fingers.clear();
  }

  using FingerId = std::pair<SDL_TouchID, SDL_FingerID>;
  static constexpr FingerId MouseFinger{SDL_MOUSE_TOUCHID, 0};

  void TakeFinger(FingerId id, Kind kind, Vector2 point) {
    if (kind == Kind::FingerDown) _fingers.try_emplace(id, id == MouseFinger ? 0 : FreeNumber());
    auto found = _fingers.find(id);
    if (found == _fingers.end()) return;
    found->second.point = point;
    ReportFinger(kind, found->second.number, point);
    if (kind == Kind::FingerUp) _fingers.erase(found);
  }

  int FreeNumber() const {
    int number = 1;
    while (
        std::ranges::any_of(_fingers, [&](auto& entry) { return entry.second.number == number; })) {
      ++number;
    }
    return number;
  }

  struct Finger {
    int number = 0;
    Vector2 point;
  };

  std::string _title;
  VideoSystem _video;
  bool _offscreen;
  WindowHandle _window;
  ContextHandle _context;
  std::optional<DesktopPlace> _place;  // none offscreen
  std::unique_ptr<DrawDevice> _drawing;
  Vector2 _reportedSize;
  bool _hidden = false;
  std::map<FingerId, Finger> _fingers;  ///< those that are down
  std::vector<WindowEvent> _events;
  SDL_Keycode _keyWithCtrl = SDLK_UNKNOWN;  // the last key, if Ctrl was held
  std::chrono::steady_clock::time_point _nextFrame;
};

}  // namespace

std::unique_ptr<Window> OpenWindow(const Window::Options& options) {
  return std::make_unique<SdlWindow>(options);
}
