#include "Scripts/UI/Tweens/TweenData.h"

#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/Tweens/TweenPath.h"

namespace Tween {

namespace {

using Object = Ref<SceneObject>;

// Values of an object that is named as target or start.

Vector3 Place(const SceneObject& object) { return object.Position(); }
Vector3 Angles(const SceneObject& object) { return object.LocalRotation().Angles(); }
Vector3 Scale(const SceneObject& object) { return object.LocalScale(); }
Vector3 AnchoredPosition(const SceneObject& object) {
  Ref<Rectangle> rectangle = object.Get<Rectangle>();
  return rectangle ? Vector3(rectangle->AnchoredPosition()) : Vector3();
}
Vector3 Size(const SceneObject& object) {
  Ref<Rectangle> rectangle = object.Get<Rectangle>();
  return rectangle ? Vector3(rectangle->Size()) : Vector3();
}

// Motions to the target.

Motion Move(const Object& moved, const Vector3& end, const TweenStateData& step) {
  if (step.TargetPath) {
    return step.LocalSpace ? Motions::MoveLocalAlong(moved, step.TargetPath->Local(), step.Time.y)
                           : Motions::MoveAlong(moved, step.TargetPath->InWorld(), step.Time.y);
  }
  if (step.TargetTrans) return Motions::MoveTo(moved, step.TargetTrans, step.Time.y);
  if (!step.LocalSpace) return Motions::MoveTo(moved, end, step.Time.y);
  Vector3 scale = moved->Scale();
  Vector3 way{end.x * scale.x, end.y * scale.y, end.z * scale.z};
  return Motions::MoveTo(moved, moved->Position() + way, step.Time.y);
}
Motion Rotate(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return step.LocalSpace ? Motions::RotateLocalTo(moved, end, step.Time.y)
                         : Motions::RotateTo(moved, end, step.Time.y);
}
Motion Grow(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::ScaleTo(moved, end, step.Time.y);
}
Motion MoveFlat(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::MoveAnchoredTo(moved, end.Flat(), step.Time.y);
}
Motion RotateFlat(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::RotateLocalTo(moved, {0, 0, end.z}, step.Time.y);
}
Motion GrowFlat(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::ScaleTo(moved, {end.x, end.y, 1}, step.Time.y);
}
Motion Resize(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::SizeTo(moved, end.Flat(), step.Time.y);
}
Motion Fade(const Object& moved, const Vector3& end, const TweenStateData& step) {
  return Motions::FadeTo(moved, end.x, step.Time.y);
}

struct Kind {
  Vector3 (*of)(const SceneObject& object);
  Vector3 belowTarget;  ///< the end value once it is below its target
  Motion (*to)(const Object& moved, const Vector3& end, const TweenStateData& step);
};
/// In the order of the types.
const Kind kinds[] = {
    {Place, {}, Move},        {Angles, {}, Rotate},
    {Scale, {1, 1, 1}, Grow}, {AnchoredPosition, {}, MoveFlat},
    {Angles, {}, RotateFlat}, {Scale, {1, 1, 1}, GrowFlat},
    {Size, {}, Resize},       {nullptr, {}, Fade},
};

/// Anchored positions are only comparable with the same anchors.
Vector3 AnchoredPositionOn(const SceneObject& target, const SceneObject& moved) {
  Vector3 place = moved.Parent() ? moved.Parent()->ToLocal(target.Position()) : target.Position();
  return AnchoredPosition(moved) + Vector3((place - moved.LocalPosition()).Flat());
}

Vector3 EndOf(const TweenStateData& step, SceneObject& moved) {
  using enum TweenStateData::TweenTypeEnum;
  const Kind& kind = kinds[static_cast<int>(step.TweenType)];
  if (!step.TargetTrans || step.TweenType == Alpha) return step.TargetVector3;
  if (step.SetParent && step.TweenType != SizeGUI) {
    moved.SetParent(step.TargetTrans);
    return kind.belowTarget;
  }
  if (step.TweenType == MoveGUI) return AnchoredPositionOn(*step.TargetTrans, moved);
  return kind.of(*step.TargetTrans);
}

/// The object whose place, size or alpha a step changes.
Object MovedBy(const TweenStateData& step, const Object& object, const Object& rectangle) {
  using enum TweenStateData::TweenTypeEnum;
  if (step.TweenType == Alpha)
    return step.TweenCanvasGroup ? step.TweenCanvasGroup->Object() : object;
  return step.TweenType >= MoveGUI && rectangle ? rectangle : object;
}

void SetEasing(Motion& motion, const TweenStateData& step) {
  if (step.EaseType == Easing::PingPong)
    motion.PingPong(step.LoopCount);
  else if (step.EaseType == Easing::Custom)
    motion.Ease(step.AnimCurve);
  else
    motion.Ease(step.EaseType, step.Overshoot != 0 ? step.Overshoot : 1);
}

}  // namespace

Motion Begin(const TweenStateData& step, const Object& object, const Object& rectangle) {
  const Kind& kind = kinds[static_cast<int>(step.TweenType)];
  Object moved = MovedBy(step, object, rectangle);
  Motion motion = kind.to(moved, EndOf(step, *moved), step);
  if (step.UseStart)
    motion.From(step.StartTrans && kind.of ? kind.of(*step.StartTrans) : step.StartVector3);
  SetEasing(motion, step);
  return motion;
}

}  // namespace Tween
