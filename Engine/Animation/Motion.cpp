/*
 * Moves properties of scene objects, or plain numbers, from a start to an end over time. The
 * functions that make a motion add an Entry to one shared list and return a handle that holds just
 * its number; the handle's setters look the entry up again, so they do nothing once the motion has
 * ended. Motions::Update moves the entries: one whose delay has passed reads its start, is posed
 * at its eased share, and after its last pass leaves the list, releases the tasks that wait for it
 * and calls onEnd. A MotionSequence is a coroutine that begins motions and awaits their handles.
 */
#include "Engine/Animation/Motion.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "Engine/Core/Reset.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

// Paths.

namespace {

// Both the table of lengths and the way back from it in ParameterAt count in these steps, so they
// have to share the constant.
constexpr int StepsASegment = 24;

/// A point on one segment, or its direction.
Vector3 OnSegment(const Vector3* p, float t) {
  float u = 1 - t;
  return p[0] * (u * u * u) + p[1] * (3 * u * u * t) + p[2] * (3 * u * t * t) + p[3] * (t * t * t);
}
// The derivative of OnSegment by t. Its length varies along the curve, so DirectionAt normalises
// it.
Vector3 AlongSegment(const Vector3* p, float t) {
  float u = 1 - t;
  return (p[1] - p[0]) * (3 * u * u) + (p[2] - p[1]) * (6 * u * t) + (p[3] - p[2]) * (3 * t * t);
}

}  // namespace

// Measures the curve as short straight steps and stores the length reached after each, with a 0 in
// front: two segments give 49 entries. ParameterAt searches this table.
BezierPath::BezierPath(std::vector<Vector3> points) : _points(std::move(points)) {
  // Points that do not fill a segment are dropped: of 10 points, 8 stay.
  _points.resize(_points.size() / 4 * 4);
  _lengths.push_back(0);
  for (std::size_t segment = 0; segment < _points.size(); segment += 4) {
    Vector3 last = _points[segment];
    for (int step = 1; step <= StepsASegment; ++step) {
      Vector3 next = OnSegment(&_points[segment], static_cast<float>(step) / StepsASegment);
      _length += Distance(last, next);
      _lengths.push_back(_length);
      last = next;
    }
  }
}

// Turns a share of the length into a segment number plus the parameter within that segment. If the
// wanted length lies halfway between entries 6 and 7, `next` is entry 7 and the result is (7 - 1 +
// 0.5) / 24, about 0.27 of the way through segment 0.
float BezierPath::ParameterAt(float share) const {
  float wanted = std::clamp(share, 0.0f, 1.0f) * _length;
  // The search skips the leading 0, so that next[-1] exists for whatever it finds.
  auto next = std::lower_bound(_lengths.begin() + 1, _lengths.end(), wanted);
  if (next == _lengths.end()) --next;
  float step = *next - next[-1];
  // A step has no length where the curve's points coincide; it must not be divided by.
  float within = step > 0 ? (wanted - next[-1]) / step : 0;
  return (static_cast<float>(next - _lengths.begin() - 1) + within) / StepsASegment;
}

Vector3 BezierPath::At(float share) const {
  if (_points.empty()) return {};
  float parameter = ParameterAt(share);
  // At the very end the parameter equals the number of segments. With two segments, 2 becomes
  // segment 1 with a remainder of 1, which is its last point.
  auto segment = std::min(static_cast<std::size_t>(parameter), _points.size() / 4 - 1);
  return OnSegment(&_points[segment * 4], parameter - static_cast<float>(segment));
}

Vector3 BezierPath::DirectionAt(float share) const {
  if (_points.empty()) return {1, 0, 0};
  float parameter = ParameterAt(share);
  auto segment = std::min(static_cast<std::size_t>(parameter), _points.size() / 4 - 1);
  return AlongSegment(&_points[segment * 4], parameter - static_cast<float>(segment)).Normalized();
}

// Properties that can move.

namespace {

/// Up to four numbers that move together.
struct Numbers {
  float a = 0, b = 0, c = 0, d = 0;

  Numbers() = default;
  // The constructors are implicit, so that a property's `read` can return its own type. Numbers a
  // type does not have stay 0 through the arithmetic.
  Numbers(float a) : a(a) {}
  Numbers(Vector2 v) : a(v.x), b(v.y) {}
  Numbers(const Vector3& v) : a(v.x), b(v.y), c(v.z) {}
  Numbers(const Color& v) : a(v.r), b(v.g), c(v.b), d(v.a) {}
  Vector2 Flat() const { return {a, b}; }
  Vector3 Solid() const { return {a, b, c}; }
  Color Tone() const { return {a, b, c, d}; }

  friend Numbers operator+(Numbers x, const Numbers& y) {
    x.a += y.a, x.b += y.b, x.c += y.c, x.d += y.d;
    return x;
  }
  friend Numbers operator-(const Numbers& x, const Numbers& y) { return x + y * -1; }
  friend Numbers operator*(Numbers x, float k) {
    x.a *= k, x.b *= k, x.c *= k, x.d *= k;
    return x;
  }
};

// How to read and write one value of an object. Entries keep a plain pointer to a property, so
// each has to outlive them, as the constants below do. `isAngles` makes Begin choose a start from
// which the turn is short.
struct Property {
  Numbers (*read)(SceneObject&);
  void (*write)(SceneObject&, const Numbers&);
  bool isAngles = false;
};

const Property worldPosition{[](SceneObject& o) -> Numbers { return o.Position(); },
                             [](SceneObject& o, const Numbers& n) { o.SetPosition(n.Solid()); }};
const Property localPosition{
    [](SceneObject& o) -> Numbers { return o.LocalPosition(); },
    [](SceneObject& o, const Numbers& n) { o.SetLocalPosition(n.Solid()); }};
const Property worldAngles{
    [](SceneObject& o) -> Numbers { return o.Rotation().Angles(); },
    [](SceneObject& o, const Numbers& n) { o.SetRotation(Quaternion::Euler(n.Solid())); }, true};
const Property localAngles{
    [](SceneObject& o) -> Numbers { return o.LocalRotation().Angles(); },
    [](SceneObject& o, const Numbers& n) { o.SetLocalRotation(Quaternion::Euler(n.Solid())); },
    true};
const Property localScale{[](SceneObject& o) -> Numbers { return o.LocalScale(); },
                          [](SceneObject& o, const Numbers& n) { o.SetLocalScale(n.Solid()); }};

/// A property of a component; an object without it has nothing to move.
template <class T, auto Read, auto Write>
const Property ofComponent{[](SceneObject& o) -> Numbers {
                             Ref<T> component = o.Get<T>();
                             return component ? Numbers((component.Get()->*Read)()) : Numbers();
                           },
                           [](SceneObject& o, const Numbers& n) {
                             if (Ref<T> component = o.Get<T>()) Write(*component, n);
                           }};
const Property& anchoredPosition =
    ofComponent<Rectangle, &Rectangle::AnchoredPosition,
                [](Rectangle& r, const Numbers& n) { r.SetAnchoredPosition(n.Flat()); }>;
const Property& rectangleSize =
    ofComponent<Rectangle, &Rectangle::Size,
                [](Rectangle& r, const Numbers& n) { r.SetSize(n.Flat()); }>;
const Property& fillAmount = ofComponent<Image, &Image::FillAmount,
                                         [](Image& i, const Numbers& n) { i.SetFillAmount(n.a); }>;

Color ColorOf(SceneObject& object) {
  if (auto graphic = object.Get<Graphic>()) return graphic->GetColor();
  if (auto sprite = object.Get<SpriteRenderer>()) return sprite->GetColor();
  return {};
}
// Looks for the components in the same order as ColorOf, so that a motion writes to the one it has
// read.
void SetColorOf(SceneObject& object, const Color& color) {
  if (auto graphic = object.Get<Graphic>())
    graphic->SetColor(color);
  else if (auto sprite = object.Get<SpriteRenderer>())
    sprite->SetColor(color);
}
const Property ownColor{[](SceneObject& o) -> Numbers { return ColorOf(o); },
                        [](SceneObject& o, const Numbers& n) { SetColorOf(o, n.Tone()); }};

/// The alpha of the group that fades the whole object, or of its own colour.
const Property alpha{[](SceneObject& o) -> Numbers {
                       if (auto group = o.Get<CanvasGroup>()) return group->Alpha();
                       if (auto group = o.Get<RendererGroup>()) return group->Alpha();
                       return ColorOf(o).a;
                     },
                     [](SceneObject& o, const Numbers& n) {
                       // The order of `read` again: the start of a fade must come from the same
                       // place that the fade writes to.
                       if (auto group = o.Get<CanvasGroup>())
                         group->SetAlpha(n.a);
                       else if (auto renderers = o.Get<RendererGroup>())
                         renderers->SetAlpha(n.a);
                       else
                         SetColorOf(o, ColorOf(o).WithAlpha(n.a));
                     }};

// Running motions.

struct Entry {
  // Rises from one entry to the next, which is what lets Find and End search the list by
  // bisection.
  int number = 0;
  Ref<SceneObject> object;
  // False only for a number that was given no owner; such a motion runs on without an object.
  bool endsWithObject = true;
  const Property* property = nullptr;
  Numbers start, end;
  bool startIsGiven = false;
  bool swings = false;           // around the start, by `end`
  Ref<SceneObject> destination;  // the motion ends at its place
  BezierPath path;
  bool facesPath = false;
  float turned = 0;

  float seconds = 0, delay = 0;
  double since = 0;  // when the motion was made, put off by each pause
  // The time of the pause on the entry's own clock; negative while the motion is not paused.
  double pausedAt = -1;
  bool realTime = false, begun = false;
  Easing easing = Easing::Linear;
  float overshoot = 1;
  Curve curve;
  int passes = 1;  // 0: for ever
  bool pingPong = false;

  std::function<void()> onStart, onEnd;
  std::function<void(float)> onStep;
  std::function<void(float)> onNumber;
  std::vector<TaskRef> waiting;

  double Now() const { return realTime ? Clock::Unscaled() : Clock::Now(); }
};

// Shared, because a callback may remove an entry while Advance or Stop is still working with it.
std::deque<std::shared_ptr<Entry>> entries;  // by number
// Not set back by the reset, so that a handle kept from before it does not find a later motion.
// The first number given is 1, so a default handle, with 0, finds nothing.
int lastNumber = 0;
const Reset resetMotion([] { entries.clear(); });

std::shared_ptr<Entry> Find(int number) {
  auto found = std::lower_bound(entries.begin(), entries.end(), number,
                                [](const auto& entry, int n) { return entry->number < n; });
  return found != entries.end() && (*found)->number == number ? *found : nullptr;
}

void Pose(Entry& entry, float share) {
  float eased = entry.curve.IsEmpty() ? Ease(entry.easing, share, entry.overshoot)
                                      : entry.curve.At(share * entry.curve.Length());
  if (entry.object && entry.property) {
    SceneObject& object = *entry.object;
    if (entry.path.Length() > 0) {
      // The path clamps the share, so an easing that overshoots does not carry the object past the
      // path's ends.
      entry.property->write(object, entry.path.At(eased));
      if (entry.facesPath) {
        object.SetRotation(Quaternion::Towards(entry.path.DirectionAt(eased).Flat()) *
                           Quaternion::Euler(0, 0, entry.turned));
      }
    } else {
      // Read anew at each pose, to follow a destination that moves. If the destination is gone,
      // the last place read stays the end.
      if (entry.destination) entry.end = entry.destination->Position();
      Numbers way = entry.swings ? entry.end : entry.end - entry.start;
      entry.property->write(object, entry.start + way * eased);
    }
  }
  if (entry.onNumber) entry.onNumber(Lerp(entry.start.a, entry.end.a, eased));
  // The callback gets the share after easing, which may lie outside 0 to 1 if the easing
  // overshoots.
  if (entry.onStep) entry.onStep(eased);
}

/// An angle with the same direction as `from`, from which the way to `to` is short. A whole turn or
/// more stays one.
float NearTurn(float from, float to) {
  // The remainder lies between -180 and 180. From 350 to 10, `near` is -10 and the second
  // remainder is -20, so the start becomes -10 and the object turns by 20 degrees, not back by
  // 340. From 90 to 360 the start stays 90, which leaves a turn of 270.
  float near = std::remainder(from, 360.0f);
  return std::abs(to) < 360 ? to + std::remainder(near - to, 360.0f) : near;
}

// Runs once, when the delay is over or when Stop completes a motion that is still waiting. Reading
// the start this late lets a delayed motion set out from wherever the object has got to by then.
// The end must be known already, since angles are chosen to suit it.
void Begin(Entry& entry) {
  // Set before onStart is called, so that a completing Stop from within that callback does not
  // begin the motion again.
  entry.begun = true;
  if (!entry.startIsGiven && entry.object && entry.property) {
    entry.start = entry.property->read(*entry.object);
    if (entry.property->isAngles) {
      entry.start =
          Vector3(NearTurn(entry.start.a, entry.end.a), NearTurn(entry.start.b, entry.end.b),
                  NearTurn(entry.start.c, entry.end.c));
    }
  }
  if (entry.onStart) entry.onStart();
}

// Takes the entry out of the list; if it has left already, nothing happens, so onEnd is not called
// twice. The caller must hold a pointer of its own, because the list's is erased here. Waiting
// tasks are released even if the motion was cut short; only onEnd depends on `tells`.
void End(const std::shared_ptr<Entry>& entry, bool tells) {
  auto place = std::lower_bound(entries.begin(), entries.end(), entry,
                                [](const auto& a, const auto& b) { return a->number < b->number; });
  if (place == entries.end() || *place != entry) return;
  // Erased before anyone is told, so that IsRunning is already false in onEnd.
  entries.erase(place);
  for (TaskRef& task : entry->waiting) Scheduler::Release(std::move(task));
  if (tells && entry->onEnd) Scheduler::Step("end of a motion", entry->onEnd);
}

/// Moves the entry's value to where it is now. If `isNew`, only sets its first pose.
void Advance(const std::shared_ptr<Entry>& entry, bool isNew) {
  StepScope step;  // at its end, tasks that await the motion resume
  // Comes before the check for a pause, so that a paused motion also goes when its object does.
  // onEnd is not called then.
  if (entry->endsWithObject && !entry->object) return End(entry, false);
  if (entry->pausedAt >= 0) return;
  double elapsed = entry->Now() - entry->since - entry->delay;
  // The small tolerance keeps rounding from putting off a motion that is due now until the next
  // update.
  if (elapsed < -1e-6) return;
  bool over = false;
  Scheduler::Step("motion", [&] {
    if (!entry->begun) Begin(*entry);
    // A motion of no length counts as having made all its passes, so it ends at its first ordinary
    // update.
    double passed = entry->seconds > 0 ? std::max(0.0, elapsed) / entry->seconds : entry->passes;
    over = !isNew && entry->passes > 0 && passed >= entry->passes - 1e-6;
    if (over) passed = entry->passes;
    auto pass = static_cast<int>(passed);
    auto share = static_cast<float>(over ? 1 : passed - pass);
    // The end belongs to the last pass, not to one after it. With two passes there and back,
    // `passed` is 2 and `pass` becomes 1, which is odd, so the pose is 1 - 1 = 0, back at the
    // start. Midway, a `passed` of 1.25 gives a share of 0.25 in pass 1, posed at 0.75.
    if (over) --pass;
    Pose(*entry, entry->pingPong && pass % 2 == 1 ? 1 - share : share);
  });
  if (over) End(entry, true);
}

// Appending with a rising number keeps the list sorted. Nothing is read from the object yet, so
// callers can still fill in the entry, and users of the handle can chain setters, before the
// motion begins.
std::shared_ptr<Entry> Add(const Ref<SceneObject>& object, const Property* property,
                           float seconds) {
  auto entry = std::make_shared<Entry>();
  entry->number = ++lastNumber;
  entry->object = object;
  entry->property = property;
  entry->seconds = seconds;
  entry->since = Clock::Now();
  entries.push_back(entry);
  return entry;
}

}  // namespace

// Motion.

/// Callers say -1 for "for ever"; here that is 0.
int PassesOf(int times) { return times < 0 ? 0 : std::max(times, 1); }

// Takes several changes joined by commas, and skips them if the motion has ended. The `::` is
// needed because Motion::Find hides the function that searches the list.
#define CHANGE(...)                   \
  if (auto entry = ::Find(_number)) { \
    __VA_ARGS__;                      \
  }                                   \
  return *this

Motion& Motion::From(const Vector3& start) {
  CHANGE(entry->start = start, entry->startIsGiven = true);
}
Motion& Motion::From(float start) { CHANGE(entry->start = start, entry->startIsGiven = true); }
Motion& Motion::Ease(Easing easing, float overshoot) {
  CHANGE(entry->easing = easing, entry->overshoot = overshoot);
}
// A curve that is not empty wins over an easing, whichever of them was set last.
Motion& Motion::Ease(Curve curve) { CHANGE(entry->curve = std::move(curve)); }
Motion& Motion::Delay(float seconds) { CHANGE(entry->delay = seconds); }
Motion& Motion::Repeat(int times) { CHANGE(entry->passes = PassesOf(times)); }
// There and back are two passes, so 3 times make 6. For ever stays 0 when doubled.
Motion& Motion::PingPong(int times) {
  CHANGE(entry->passes = PassesOf(times) * 2, entry->pingPong = true);
}
// `since` was taken from game time and cannot be compared with the other clock, so it is taken
// again, after `realTime` has switched what Now returns. The motion therefore counts from this
// call.
Motion& Motion::RealTime() { CHANGE(entry->realTime = true, entry->since = entry->Now()); }
Motion& Motion::FacePath(float degrees) {
  CHANGE(entry->facesPath = true, entry->turned = degrees);
}
Motion& Motion::OnStart(std::function<void()> call) { CHANGE(entry->onStart = std::move(call)); }
Motion& Motion::OnStep(std::function<void(float)> call) { CHANGE(entry->onStep = std::move(call)); }
Motion& Motion::OnEnd(std::function<void()> call) { CHANGE(entry->onEnd = std::move(call)); }
// Dropping the destination keeps Pose from overwriting the new end. The start stays, so a running
// value jumps to its share of the new way: halfway from 0 to 10 it is 5, and with a new end of 20
// it is 10.
Motion& Motion::To(const Vector3& end) { CHANGE(entry->end = end, entry->destination = nullptr); }
#undef CHANGE

bool Motion::IsRunning() const { return ::Find(_number) != nullptr; }

void Motion::Pause() {
  if (auto entry = ::Find(_number); entry && entry->pausedAt < 0) entry->pausedAt = entry->Now();
}

// Moves `since` on by the length of the pause. Made at 10, paused at 12 and resumed at 15, the
// motion counts from 13 and has still run for 2 seconds.
void Motion::Resume() {
  auto entry = ::Find(_number);
  if (!entry || entry->pausedAt < 0) return;
  entry->since += entry->Now() - entry->pausedAt;
  entry->pausedAt = -1;
}

void Motion::Stop(bool complete) {
  auto entry = ::Find(_number);
  if (!entry) return;
  if (complete && (entry->object || !entry->endsWithObject)) {
    // A motion stopped during its delay has not read its start yet, and Pose needs it.
    if (!entry->begun) Begin(*entry);
    // Motions there and back finish where they started. This pose also gives an endless motion a
    // place to finish.
    Pose(*entry, entry->pingPong ? 0 : 1);
  }
  End(entry, complete);
}

// Tasks get here through `co_await`, whose await_ready has already let them pass if the motion was
// over.
void Motion::WakeAtEnd(TaskRef task) {
  if (auto entry = ::Find(_number)) entry->waiting.push_back(std::move(task));
}

// Motions.

/// The only class that can create a `Motion`.
class MotionList {
 public:
  static Motion Handle(const std::shared_ptr<Entry>& entry) { return Motion(entry->number); }
  static Motion To(const Ref<SceneObject>& object, const Property& property, const Numbers& end,
                   float seconds) {
    auto entry = Add(object, &property, seconds);
    entry->end = end;
    return Handle(entry);
  }
};

Motion Motions::MoveTo(const Target& object, const Vector3& world, float seconds) {
  return MotionList::To(object, worldPosition, world, seconds);
}
Motion Motions::MoveLocalTo(const Target& object, const Vector3& local, float seconds) {
  return MotionList::To(object, localPosition, local, seconds);
}
Motion Motions::MoveTo(const Target& object, const Target& destination, float seconds) {
  auto entry = Add(object, &worldPosition, seconds);
  entry->destination = destination;
  // Gives the motion an end even if the destination is gone before the first pose.
  if (destination) entry->end = destination->Position();
  return MotionList::Handle(entry);
}
Motion Motions::MoveAlong(const Target& object, BezierPath path, float seconds) {
  auto entry = Add(object, &worldPosition, seconds);
  entry->path = std::move(path);
  return MotionList::Handle(entry);
}
Motion Motions::MoveLocalAlong(const Target& object, BezierPath path, float seconds) {
  auto entry = Add(object, &localPosition, seconds);
  entry->path = std::move(path);
  return MotionList::Handle(entry);
}
Motion Motions::MoveAnchoredTo(const Target& object, Vector2 position, float seconds) {
  return MotionList::To(object, anchoredPosition, position, seconds);
}
Motion Motions::RotateTo(const Target& object, const Vector3& angles, float seconds) {
  return MotionList::To(object, worldAngles, angles, seconds);
}
Motion Motions::RotateLocalTo(const Target& object, const Vector3& angles, float seconds) {
  return MotionList::To(object, localAngles, angles, seconds);
}
Motion Motions::ScaleTo(const Target& object, const Vector3& scale, float seconds) {
  return MotionList::To(object, localScale, scale, seconds);
}
Motion Motions::SizeTo(const Target& object, Vector2 size, float seconds) {
  return MotionList::To(object, rectangleSize, size, seconds);
}
Motion Motions::FadeTo(const Target& object, float to, float seconds) {
  return MotionList::To(object, alpha, to, seconds);
}
Motion Motions::ColorTo(const Target& object, const Color& color, float seconds) {
  return MotionList::To(object, ownColor, color, seconds);
}
Motion Motions::FillTo(const Target& image, float amount, float seconds) {
  return MotionList::To(image, fillAmount, amount, seconds);
}

// With no property, Pose touches no object and Begin leaves `start` as it is set here. The owner
// only decides how long the motion lives.
Motion Motions::Number(const Target& owner, float from, float to, float seconds,
                       std::function<void(float)> step) {
  auto entry = Add(owner, nullptr, seconds);
  entry->endsWithObject = owner != nullptr;
  entry->start = from;
  entry->end = to;
  entry->onNumber = std::move(step);
  return MotionList::Handle(entry);
}

namespace {

// Adds `by` times the eased share to the value found at the start, so the object is back where it
// was whenever that share is 0.
Motion Punch(const Ref<SceneObject>& object, const Property& property, const Vector3& by,
             float seconds) {
  auto entry = Add(object, &property, seconds);
  entry->end = by;
  entry->swings = true;
  entry->easing = Easing::Punch;
  return MotionList::Handle(entry);
}

}  // namespace

Motion Motions::PunchScale(const Target& object, const Vector3& by, float seconds) {
  return Punch(object, localScale, by, seconds);
}

// A number that nobody watches, used for its onEnd. If the owner goes first, the call is not made;
// Stop cancels it too, unless told to complete, which makes the call at once.
Motion Motions::After(const Target& owner, float seconds, std::function<void()> call) {
  Motion motion = Number(owner, 0, 1, seconds, nullptr);
  motion.OnEnd(std::move(call));
  return motion;
}

bool Motions::AnyOf(const Target& object) {
  return std::any_of(entries.begin(), entries.end(),
                     [&](const auto& entry) { return entry->object == object; });
}

void Motions::StopAllOf(const Target& object, bool complete) {
  // Walks a copy, because Stop erases from the list and onEnd may add to it. Motions that onEnd
  // starts for the same object are not in the copy and keep running.
  for (const auto& entry : std::deque(entries)) {
    if (entry->object == object) MotionList::Handle(entry).Stop(complete);
  }
}

void Motions::Update() {
  int newest = lastNumber;
  for (const auto& entry : std::deque(entries)) {
    // A callback of an earlier entry may have stopped this one, which is still in the copy.
    if (::Find(entry->number)) Advance(entry, false);
  }
  // Motions that began meanwhile take their first pose, so that nothing is seen in its old place.
  for (const auto& entry : std::deque(entries)) {
    // Higher numbers were given out during the loop above, by callbacks or resumed tasks. As new
    // ones they do not end here, even if they have no length.
    if (entry->number > newest && ::Find(entry->number)) Advance(entry, true);
  }
}

// Sequences.

MotionSequence& MotionSequence::Then(std::function<Motion()> begin) {
  _steps.push_back({.begin = std::move(begin)});
  return *this;
}
MotionSequence& MotionSequence::Together(std::function<Motion()> begin) {
  _steps.push_back({.begin = std::move(begin), .together = true});
  return *this;
}
MotionSequence& MotionSequence::Wait(float seconds) {
  _steps.push_back({.wait = seconds});
  return *this;
}
MotionSequence& MotionSequence::Call(std::function<void()> call) {
  _steps.push_back({.call = std::move(call)});
  return *this;
}

// Takes its arguments by value, so that the coroutine owns them and the MotionSequence may be gone
// while it runs. `last` holds the motions begun since the last wait: after Then(a), Together(b),
// Then(c), a and b run side by side and c begins when both have ended.
Task<> MotionSequence::RunSteps(std::vector<Step> steps, Ref<SceneObject> owner) {
  std::vector<Motion> last;
  for (const Step& step : steps) {
    if (!step.together) {
      for (Motion motion : last) co_await motion;
      last.clear();
    }
    // The owner may have gone during the wait above. Motions already begun are left to themselves.
    if (!owner) co_return;
    // Not awaited here, so that a following Together step can still join it.
    if (step.begin) last.push_back(step.begin());
    if (step.call) step.call();
    if (step.wait > 0) co_await Seconds(step.wait);
  }
  for (Motion motion : last) co_await motion;
}

Task<> MotionSequence::Run(const Ref<SceneObject>& owner) { return RunSteps(_steps, owner); }
