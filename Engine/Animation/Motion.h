#pragma once

#include <functional>
#include <vector>

#include "Engine/Math/Curve.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Tasks/Task.h"

class Rectangle;

/// Cubic Bezier segments one after another: start, first control, second control, end; the end is
/// the next one's start.
class BezierPath {
 public:
  BezierPath() = default;
  explicit BezierPath(std::vector<Vector3> points);

  float Length() const { return _length; }
  /// The point at a share of the length, so that a motion along the path keeps an even pace.
  Vector3 At(float share) const;
  Vector3 DirectionAt(float share) const;
  const std::vector<Vector3>& Points() const { return _points; }

 private:
  float ParameterAt(float share) const;
  std::vector<Vector3> _points;
  std::vector<float> _lengths;  // up to each of many small steps
  float _length = 0;
};

/// Moves a value, from the moment the motion is made. Linear and on game time by default:
///   Motions::MoveTo(coin, counter->Position(), 0.6f).Ease(Easing::InBack).OnEnd([=] { ... });
/// The handle may be dropped. A motion ends with its object.
class Motion {
 public:
  Motion() = default;

  Motion& From(const Vector3& start);
  Motion& From(float start);
  Motion& Ease(Easing easing, float overshoot = 1);
  Motion& Ease(Curve curve);
  Motion& Delay(float seconds);
  Motion& Repeat(int times);    ///< -1: for ever
  Motion& PingPong(int times);  ///< there and back; -1: for ever
  Motion& RealTime();
  /// Turns the object along its path.
  Motion& FacePath(float degrees = 0);
  Motion& OnStart(std::function<void()> call);
  Motion& OnStep(std::function<void(float share)> call);
  Motion& OnEnd(std::function<void()> call);
  /// Changes the end while the motion runs.
  Motion& To(const Vector3& end);

  bool IsRunning() const;
  void Pause();
  void Resume();
  /// With `complete`, moves to the end first, and calls `OnEnd`.
  void Stop(bool complete = false);
  int Number() const { return _number; }
  static Motion Find(int number) { return Motion(number); }

  bool await_ready() const { return !IsRunning(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    WakeAtEnd(TaskRef(&waiter.promise().State()));
  }
  void await_resume() const {}

 private:
  friend class MotionList;
  explicit Motion(int number) : _number(number) {}
  void WakeAtEnd(TaskRef task);
  int _number = 0;
};

namespace Motions {

using Target = Ref<SceneObject>;

Motion MoveTo(const Target& object, const Vector3& world, float seconds);
Motion MoveLocalTo(const Target& object, const Vector3& local, float seconds);
Motion MoveAlong(const Target& object, BezierPath worldPath, float seconds);
Motion MoveLocalAlong(const Target& object, BezierPath localPath, float seconds);
/// Follows `destination` if that moves.
Motion MoveTo(const Target& object, const Target& destination, float seconds);
Motion MoveAnchoredTo(const Target& object, Vector2 position, float seconds);
Motion RotateTo(const Target& object, const Vector3& worldAngles, float seconds);
Motion RotateLocalTo(const Target& object, const Vector3& localAngles, float seconds);
Motion ScaleTo(const Target& object, const Vector3& scale, float seconds);
Motion SizeTo(const Target& object, Vector2 size, float seconds);
/// Fades the object's group if it has one, otherwise its own colour.
Motion FadeTo(const Target& object, float alpha, float seconds);
Motion ColorTo(const Target& object, const Color& color, float seconds);
Motion FillTo(const Target& image, float amount, float seconds);
/// `step` gets the number in each frame. The motion ends with `owner`, if one is given.
Motion Number(const Target& owner, float from, float to, float seconds,
              std::function<void(float)> step);
/// Swings around the present scale, and comes back to it.
Motion PunchScale(const Target& object, const Vector3& by, float seconds);
Motion After(const Target& owner, float seconds, std::function<void()> call);

bool AnyOf(const Target& object);
void StopAllOf(const Target& object, bool complete = false);

/// Called by the frame loop.
void Update();

}  // namespace Motions

/// Motions one after another; each may begin earlier or together with the last one.
class MotionSequence {
 public:
  MotionSequence& Then(std::function<Motion()> begin);
  MotionSequence& Together(std::function<Motion()> begin);  ///< with the last one
  MotionSequence& Wait(float seconds);
  MotionSequence& Call(std::function<void()> call);
  /// Runs as long as `owner` lives.
  Task<> Run(const Ref<SceneObject>& owner);

 private:
  struct Step {
    std::function<Motion()> begin;
    std::function<void()> call;
    float wait = 0;
    bool together = false;
  };
  static Task<> RunSteps(std::vector<Step> steps, Ref<SceneObject> owner);
  std::vector<Step> _steps;
};
