#include "Engine/App/Window.h"

#include <cmath>
#include <cstring>
#include <stdexcept>

#include <SDL.h>
#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// An event as a short line.
std::string Line(const WindowEvent& event) {
  static constexpr const char* names[] = {"down",   "move",   "up",   "cancel", "wheel",
                                          "key",    "key up", "text", "edit",   "size",
                                          "hidden", "shown",  "close"};
  std::string line = names[static_cast<int>(event.kind)];
  if (event.kind <= WindowEvent::Kind::FingerCancel) line += " " + std::to_string(event.finger);
  if (event.kind <= WindowEvent::Kind::Wheel) {
    line += " at " + std::to_string(std::lround(event.point.x)) + "," +
            std::to_string(std::lround(event.point.y));
  }
  if (event.amount != 0) line += " by " + std::to_string(std::lround(event.amount));
  return line + (event.key.empty() && event.text.empty() ? "" : " " + event.key + event.text);
}

/// Reports the system's events to a window of 100 x 200 pixels.
class WindowTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    _window = OpenWindow({.width = 100, .height = 200, .offscreen = true});
  }
  static void TearDownTestSuite() { _window.reset(); }
  void SetUp() override { _window->TakeEvents(); }

  static void Mouse(Uint32 type, int x, int y, Uint32 which = 0, Uint8 button = SDL_BUTTON_LEFT) {
    SDL_Event event{.type = type};
    if (type == SDL_MOUSEMOTION) {
      event.motion = {.type = type, .which = which, .x = x, .y = y};
    } else {
      Uint8 state = type == SDL_MOUSEBUTTONDOWN ? SDL_PRESSED : SDL_RELEASED;
      event.button = {
          .type = type, .which = which, .button = button, .state = state, .x = x, .y = y};
    }
    SDL_PushEvent(&event);
  }

  static void Touch(Uint32 type, SDL_FingerID id, float x, float y, SDL_TouchID device = 5) {
    SDL_Event event{};
    event.tfinger = {.type = type, .touchId = device, .fingerId = id, .x = x, .y = y};
    SDL_PushEvent(&event);
  }

  static void WindowChange(Uint8 change) {
    SDL_Event event{};
    event.window = {.type = SDL_WINDOWEVENT, .event = change};
    SDL_PushEvent(&event);
  }

  static std::vector<std::string> Report() {
    std::vector<std::string> lines;
    for (const WindowEvent& event : _window->TakeEvents()) lines.push_back(Line(event));
    return lines;
  }

  static inline std::unique_ptr<Window> _window;
};

TEST_F(WindowTest, ReportsTheMouseAsAFinger) {
  Mouse(SDL_MOUSEMOTION, 1, 1);
  Mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
  Touch(SDL_FINGERDOWN, 0, 0.1f, 0.1f, SDL_MOUSE_TOUCHID);
  Mouse(SDL_MOUSEMOTION, 30, 40);
  Mouse(SDL_MOUSEBUTTONUP, 30, 40);
  Mouse(SDL_MOUSEMOTION, 50, 50);
  SDL_Event wheel{};
  wheel.wheel = {.type = SDL_MOUSEWHEEL, .y = -2, .preciseY = -2, .mouseX = 50, .mouseY = 60};
  SDL_PushEvent(&wheel);
  // -1 is the pointer, whether or not it is pressed.
  EXPECT_THAT(Report(), ElementsAre("move -1 at 1,199", "down 0 at 10,180", "move -1 at 30,160",
                                    "move 0 at 30,160", "up 0 at 30,160", "move -1 at 50,150",
                                    "wheel at 50,140 by -2"));

  Mouse(SDL_MOUSEBUTTONDOWN, 10, 20, 0, SDL_BUTTON_RIGHT);
  Mouse(SDL_MOUSEBUTTONUP, 10, 20, 0, SDL_BUTTON_RIGHT);
  WindowChange(SDL_WINDOWEVENT_LEAVE);
  EXPECT_THAT(Report(), ElementsAre("key Right Button", "key up Right Button", "cancel -1 at 0,0"));
}

TEST_F(WindowTest, NumbersTouchesFromOneWhileTheyAreDown) {
  Touch(SDL_FINGERDOWN, 900, 0.5f, 0.25f);
  Mouse(SDL_MOUSEBUTTONDOWN, 50, 50, SDL_TOUCH_MOUSEID);
  Touch(SDL_FINGERDOWN, 901, 0, 1);
  Touch(SDL_FINGERUP, 900, 0.5f, 0.5f);
  Touch(SDL_FINGERDOWN, 902, 1, 0);
  Touch(SDL_FINGERMOTION, 901, 0.1f, 0.9f);
  EXPECT_THAT(Report(), ElementsAre("down 1 at 50,150", "down 2 at 0,0", "up 1 at 50,100",
                                    "down 1 at 100,200", "move 2 at 10,20"));

  // A hidden window ends its touches, and ignores what comes of them later.
  WindowChange(SDL_WINDOWEVENT_MINIMIZED);
  WindowChange(SDL_WINDOWEVENT_HIDDEN);
  Touch(SDL_FINGERUP, 901, 0, 0);
  WindowChange(SDL_WINDOWEVENT_SHOWN);
  WindowChange(SDL_WINDOWEVENT_RESTORED);
  EXPECT_THAT(Report(), ElementsAre("cancel 2 at 10,20", "cancel 1 at 100,200", "hidden", "shown"));

  Mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
  WindowChange(SDL_WINDOWEVENT_FOCUS_LOST);
  Mouse(SDL_MOUSEBUTTONUP, 10, 20);
  EXPECT_THAT(Report(), ElementsAre("down 0 at 10,180", "cancel 0 at 10,180"));
}

TEST_F(WindowTest, ReportsKeysTextAndClosing) {
  for (SDL_Keycode key : {SDLK_ESCAPE, SDLK_a, SDLK_F1, SDLK_LEFT}) {
    SDL_Event event{};
    event.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key}};
    SDL_PushEvent(&event);
  }
  SDL_Event text{.type = SDL_TEXTINPUT};
  std::strcpy(text.text.text, "é");
  SDL_PushEvent(&text);
  SDL_Event composed{};
  composed.editExt = {.type = SDL_TEXTEDITING_EXT,
                      .text = SDL_strdup("きょうはとてもいいてんきですね")};
  SDL_PushEvent(&composed);
  SDL_Event quit{.type = SDL_QUIT};
  SDL_PushEvent(&quit);
  EXPECT_THAT(Report(), ElementsAre("key Escape", "key A", "key F1", "key Left", "text é",
                                    "edit きょうはとてもいいてんきですね", "close"));
}

TEST_F(WindowTest, AnswersLeavingTheGameAsItsCloseButton) {
  _window->SendToBackground();
  EXPECT_THAT(Report(), ElementsAre("close"));
}

TEST_F(WindowTest, ChangesItsSizeAndDrawsThere) {
  _window->Resize(300, 150);
  EXPECT_THAT(Report(), ElementsAre("size"));
  EXPECT_EQ(_window->Size(), (Vector2{300, 150}));
  DrawList list;
  Vertex* corner = list.AddQuads({}, 1);
  for (Vector2 place : {Vector2{250, 100}, {300, 100}, {300, 150}, {250, 150}}) {
    *corner++ = {.x = place.x, .y = place.y, .color = 0xff0000ff};
  }
  _window->Drawing().Draw(list, {});
  Bitmap picture = _window->Drawing().Capture();
  _window->Resize(100, 200);
  ASSERT_EQ(picture.width, 300);
  EXPECT_EQ(picture.At(299, 0)[1], 0);
  EXPECT_EQ(picture.At(299, 60)[1], 255);
}

TEST(NoDisplayTest, NamesAWayOut) {
  try {
    OpenWindow({});
    FAIL() << "opened a window that nobody can see";
  } catch (const std::runtime_error& error) {
    EXPECT_THAT(error.what(), HasSubstr("xvfb-run"));
  }
}

}  // namespace
