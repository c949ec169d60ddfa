#include "Engine/Input/Touch.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/Core/Reset.h"
#include "Engine/Input/PointedTargets.h"
#include "Engine/Input/TextTarget.h"
#include "Engine/Input/TouchedTargets.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Tasks/Scheduler.h"
#include "Engine/Time/Clock.h"

namespace {

// Lengths in pixels of a 200 dpi screen.
constexpr float LongestStray = 10;
constexpr float LongestWayToNextTap = 40;
constexpr double LongestTap = 0.3;
constexpr double LongestWaitForNextTap = 0.3;
constexpr float SpreadOfNotch = 1.1f;

struct Tap {
  Vector2 point;
  double time = -1;
  int count = 0;
};

/// The targets of a finger, and where it is by now. Frames that share a picture also share its
/// movement.
struct Touched {
  TouchedTargets targets;
  Vector2 end;
};

struct State {
  std::vector<Finger> fingers;
  std::vector<Touched> touched;  // for the fingers at the same places
  Tap lastTap;
  PointedTargets pointed;
  float wheel = 1;
  Vector2 wheelPoint;
  int blocks = 0;
  std::set<std::string, std::less<>> keysDown, keysPressed;
  std::set<std::string, std::less<>> keysTyped;  // down, but they belong to a text
  TextTarget* typing = nullptr;
  std::vector<TextTarget*> awaiting;  // for the first letter
  Signal<const Finger&> landed, movedSignal, left, tapped;
  Signal<> back;
};
State state;
const Reset resetTouch([] { state = State(); });

Vector2 Scaled(Vector2 pixels) { return pixels * (200 / Device::Density()); }

void Raise(const char* place, const Signal<const Finger&>& signal, const Finger& finger) {
  if (!signal.IsEmpty()) Scheduler::Step(place, [&] { signal(finger); });
}

int FindHeld(int number) {
  for (int i = static_cast<int>(state.fingers.size()) - 1; i >= 0; --i) {
    if (state.fingers[i].number == number && !state.fingers[i].left) return i;
  }
  return -1;
}

bool IsOverInterface(const Finger& finger) { return static_cast<bool>(Elements::At(finger.point)); }

/// Whether another finger is about to click what lies at `point`.
bool IsPressed(Vector2 point) {
  Ref<SceneObject> there = TouchedTargets::ObjectUnder(point);
  for (std::size_t i = 0; there && i < state.fingers.size(); ++i) {
    const Finger& finger = state.fingers[i];
    if (!finger.left && state.touched[i].targets.WouldClick(finger) == there) return true;
  }
  return false;
}

void Land(int number, Vector2 point) {
  if (state.blocks > 0 || FindHeld(number) >= 0) return;
  const bool mayPress = !IsPressed(point);  // two fingers on one control are one click
  Finger& finger = state.fingers.emplace_back();
  finger.number = number;
  finger.start = finger.last = finger.point = point;
  finger.landed = true;
  finger.startedOverInterface = finger.overInterface = IsOverInterface(finger);
  state.touched.emplace_back(Touched{.end = point}).targets.Land(finger, mayPress);
  Raise("Input.FingerLanded", state.landed, finger);
}

/// Gives each frame its part of the movement, because a flick is as fast as the finger was in its
/// last frame.
void TellMoves(int framesToPicture = 1) {
  for (std::size_t place = 0; place < state.fingers.size(); ++place) {
    Finger& finger = state.fingers[place];
    const Vector2 end = state.touched[place].end;
    if (finger.left || finger.point == end) continue;
    finger.point = end - (end - finger.point) * (1 - 1.f / static_cast<float>(framesToPicture));
    finger.overInterface = IsOverInterface(finger);
    state.touched[place].targets.Move(finger);
    Raise("Input.FingerMoved", state.movedSignal, finger);
  }
}

void Move(int place, Vector2 point) {
  Finger& finger = state.fingers[place];
  finger.strayed = finger.strayed || Scaled(point - finger.start).Length() > LongestStray;
  state.touched[place].end = point;
}

void CountTap(Finger& finger) {
  double now = Clock::Unscaled();
  finger.tapped = !finger.strayed && finger.age <= LongestTap;
  if (!finger.tapped) return;
  const Tap& last = state.lastTap;
  bool follows = now - finger.age - last.time <= LongestWaitForNextTap &&
                 Scaled(finger.start - last.point).Length() <= LongestWayToNextTap;
  finger.taps = follows ? last.count + 1 : 1;
  state.lastTap = {finger.start, now, finger.taps};
}

void Leave(int place) {
  Finger& finger = state.fingers[place];
  finger.left = true;
  CountTap(finger);
  state.touched[place].targets.Leave(finger);
  if (finger.tapped) Raise("Input.FingerTapped", state.tapped, finger);
  Raise("Input.FingerLeft", state.left, finger);
}

void Cancel(int place) {
  Finger& finger = state.fingers[place];
  if (finger.left) return;
  finger.left = finger.cancelled = true;
  state.touched[place].targets.Cancel(finger);
  Raise("Input.FingerLeft", state.left, finger);
}

void CancelAll() {
  for (int i = 0; i < static_cast<int>(state.fingers.size()); ++i) Cancel(i);
}

void TurnWheel(Vector2 point, float notches) {
  if (state.blocks > 0) return;
  if (Elements::At(point)) return TouchedTargets::Wheel(point, notches);
  state.wheel *= std::pow(SpreadOfNotch, notches);
  state.wheelPoint = point;
}

void ReleaseKey(const std::string& key) {
  state.keysTyped.erase(key);
  if (state.keysDown.erase(key) && key == "Escape")
    Scheduler::Step("Input.BackPressed", [] { state.back(); });
}

bool IsCtrlHeld() {
  return std::ranges::any_of(std::initializer_list{"Left Ctrl", "Right Ctrl"}, [](auto* key) {
    return state.keysTyped.contains(key) || state.keysDown.contains(key);
  });
}

void PressKey(const std::string& key) {
  if (state.typing) {
    if (!state.keysDown.contains(key)) state.keysTyped.insert(key);
    if (key == "Tab") state.keysPressed.insert(key);
    std::string told = key.size() == 1 && IsCtrlHeld() ? "Ctrl+" + key : key;
    Scheduler::Step("Input.KeyDown", [&] { state.typing->OnTypingKey(told); });
  } else if (!state.keysTyped.contains(key) && state.keysDown.insert(key).second) {
    state.keysPressed.insert(key);
  }
}

TextTarget* TextTargetOfLetters() {
  if (state.typing) return state.typing;
  return state.awaiting.empty() ? nullptr : state.awaiting.back();
}

/// False if the event is neither of the pointer nor of the right or middle button.
bool TakeMouse(const WindowEvent& event) {
  using Kind = WindowEvent::Kind;
  if (event.finger == Mouse::Pointer) {
    bool isHere = event.kind == Kind::FingerMove && state.blocks == 0;
    state.pointed.MoveTo(isHere ? std::optional(event.point) : std::nullopt);
    return true;
  }
  if (event.key != Mouse::RightButton && event.key != Mouse::MiddleButton) return false;
  if (event.kind == Kind::KeyDown) state.keysPressed.insert(event.key);
  if (state.blocks > 0) return true;
  if (event.kind == Kind::KeyDown)
    state.pointed.Press(event.key, event.point);
  else
    state.pointed.Release(event.key, event.point);
  return true;
}

/// The first two fingers that landed on the world.
std::pair<const Finger*, const Finger*> Pinching() {
  const Finger* first = nullptr;
  for (const Finger& finger : state.fingers) {
    if (finger.left || finger.startedOverInterface) continue;
    if (first) return {first, &finger};
    first = &finger;
  }
  return {};
}

}  // namespace

Vector2 Finger::ScaledMoved() const { return Scaled(Moved()); }

namespace Input {

const std::vector<Finger>& Fingers() { return state.fingers; }

const Finger* FindFinger(int number) {
  for (auto finger = state.fingers.rbegin(); finger != state.fingers.rend(); ++finger) {
    if (finger->number == number) return &*finger;
  }
  return nullptr;
}

float Pinch() {
  auto [a, b] = Pinching();
  float before = b ? Distance(a->last, b->last) : 0, now = b ? Distance(a->point, b->point) : 0;
  return before > 0 && now > 0 ? state.wheel * now / before : state.wheel;
}

Vector2 PinchPoint() {
  auto [a, b] = Pinching();
  return b ? (a->point + b->point) / 2 : state.wheelPoint;
}

bool IsKeyDown(std::string_view key) { return state.keysDown.contains(key); }
bool WasKeyPressed(std::string_view key) { return state.keysPressed.contains(key); }
const std::set<std::string, std::less<>>& KeysPressed() { return state.keysPressed; }
Signal<>& BackPressed() { return state.back; }

Signal<const Finger&>& FingerLanded() { return state.landed; }
Signal<const Finger&>& FingerMoved() { return state.movedSignal; }
Signal<const Finger&>& FingerLeft() { return state.left; }
Signal<const Finger&>& FingerTapped() { return state.tapped; }

void Block(bool blocked) {
  state.blocks = std::max(state.blocks + (blocked ? 1 : -1), 0);
  if (!blocked) return;
  CancelAll();
  state.pointed.MoveTo({});
}

bool IsBlocked() { return state.blocks > 0; }

void StartTyping(TextTarget& target, const Rect& field) {
  if (state.typing && state.typing != &target) StopTyping(*state.typing);
  state.typing = &target;
  if (Engine::Running()) Engine::Running()->GetWindow().StartText(field);
}

void StopTyping(TextTarget& target) {
  if (state.typing != &target) return;
  state.typing = nullptr;
  if (Engine::Running() && state.awaiting.empty()) Engine::Running()->GetWindow().StopText();
  target.OnTypingEnd();
}

void AwaitTyping(TextTarget& target, bool awaits) {
  if (std::erase(state.awaiting, &target) == 0 && !awaits) return;
  if (awaits) state.awaiting.push_back(&target);
  if (state.typing || !Engine::Running()) return;
  Window& window = Engine::Running()->GetWindow();
  if (state.awaiting.empty())
    window.StopText();
  else
    window.StartText({});
}

const TextTarget* TypingTarget() { return state.typing; }

void StartFrame() {
  for (std::size_t i = 0; i < state.fingers.size();) {
    if (!state.fingers[i].left) {
      ++i;
      continue;
    }
    state.fingers.erase(state.fingers.begin() + static_cast<std::ptrdiff_t>(i));
    state.touched.erase(state.touched.begin() + static_cast<std::ptrdiff_t>(i));
  }
  for (Finger& finger : state.fingers) {
    finger.landed = false;
    finger.last = finger.point;
    finger.age += Clock::UnscaledDelta();
    finger.overInterface = IsOverInterface(finger);
  }
  state.wheel = 1;
  state.keysPressed.clear();
  state.pointed.Refresh();
}

void Take(const WindowEvent& event) {
  using Kind = WindowEvent::Kind;
  if (TakeMouse(event)) return;
  int held = FindHeld(event.finger);
  if (event.kind == Kind::FingerMove) {
    if (held >= 0) Move(held, event.point);
    return;
  }
  if (event.kind == Kind::FingerUp && held >= 0) Move(held, event.point);
  TellMoves();  // moves come before any later event
  switch (event.kind) {
    case Kind::FingerDown:
      return Land(event.finger, event.point);
    case Kind::FingerUp:
      // A listener to the last move may have blocked touches.
      if (held >= 0 && !state.fingers[held].left) Leave(held);
      return;
    case Kind::FingerCancel:
      if (held >= 0) Cancel(held);
      return;
    case Kind::Wheel:
      return TurnWheel(event.point, event.amount);
    case Kind::KeyDown:
      return PressKey(event.key);
    case Kind::KeyUp:
      return ReleaseKey(event.key);
    case Kind::Text:
      if (TextTarget* target = TextTargetOfLetters())
        Scheduler::Step("Input.Text", [&] { target->OnText(event.text); });
      return;
    case Kind::TextEdit:
      if (TextTarget* target = TextTargetOfLetters())
        Scheduler::Step("Input.TextEdit", [&] { target->OnComposition(event.text); });
      return;
    default:
      return;
  }
}

void FinishEvents() { TellMoves(Engine::Running() ? Engine::Running()->FramesToPicture() : 1); }

void LetGo() {
  CancelAll();
  state.pointed.MoveTo({});
  state.keysDown.clear();
  state.keysTyped.clear();
}

}  // namespace Input
