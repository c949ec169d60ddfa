#include "Scripts/UI/TweenData.h"

#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/TweenPath.h"

namespace Tween {

namespace {

using Object = Ref<SceneObject>;

/// What one type of step moves.
struct Kind {
  /// What an object has of it that is named as the start.
  Vector3 (*of)(const SceneObject& object);
  /// The end that a target object gives; it may be the parent by now.
  Vector3 (*at)(const SceneObject& target, const SceneObject& moved, bool isParent);
  Motion (*to)(const Object& moved, const Vector3& end, const TweenStateData& step);
};

Vector3 LocalAngles(const SceneObject& object) { return object.LocalRotation().Angles(); }
Vector3 LocalScale(const SceneObject& object) { return object.LocalScale(); }
Vector3 LocalAngle(const SceneObject& object) { return {0, 0, LocalAngles(object).z}; }
Vector3 FlatScale(const SceneObject& object) {
  return {object.LocalScale().x, object.LocalScale().y, 1};
}
Vector3 AnchoredPosition(const SceneObject& object) {
  Ref<Rectangle> rectangle = object.Get<Rectangle>();
  return rectangle ? Vector3(rectangle->AnchoredPosition()) : Vector3();
}
Vector3 SizeOf(const SceneObject& object) {
  Ref<Rectangle> rectangle = object.Get<Rectangle>();
  return rectangle ? Vector3(rectangle->Size()) : Vector3();
}

/// Where a rectangle's anchored position has to be for it to lie on the target.
Vector3 AnchoredPositionOn(const SceneObject& target, const SceneObject& moved) {
  Vector3 place = moved.Parent() ? moved.Parent()->ToLocal(target.Position()) : target.Position();
  return AnchoredPosition(moved) + Vector3((place - moved.LocalPosition()).Flat());
}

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

/// In the order of the types.
const Kind kinds[] = {
    {[](const SceneObject& object) { return object.Position(); },
     [](const SceneObject& target, const SceneObject&, bool) { return target.Position(); }, Move},
    {LocalAngles,
     [](const SceneObject& target, const SceneObject&, bool isParent) {
       return isParent ? Vector3() : LocalAngles(target);
     },
     Rotate},
    {LocalScale,
     [](const SceneObject& target, const SceneObject&, bool isParent) {
       return isParent ? Vector3(1, 1, 1) : LocalScale(target);
     },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::ScaleTo(moved, end, step.Time.y);
     }},
    {AnchoredPosition,
     [](const SceneObject& target, const SceneObject& moved, bool isParent) {
       return isParent ? Vector3() : AnchoredPositionOn(target, moved);
     },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::MoveAnchoredTo(moved, end.Flat(), step.Time.y);
     }},
    {LocalAngle,
     [](const SceneObject& target, const SceneObject&, bool isParent) {
       return isParent ? Vector3() : LocalAngle(target);
     },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::RotateLocalTo(moved, {0, 0, end.z}, step.Time.y);
     }},
    {FlatScale,
     [](const SceneObject& target, const SceneObject&, bool isParent) {
       return isParent ? Vector3(1, 1, 1) : FlatScale(target);
     },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::ScaleTo(moved, {end.x, end.y, 1}, step.Time.y);
     }},
    {SizeOf, [](const SceneObject& target, const SceneObject&, bool) { return SizeOf(target); },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::SizeTo(moved, end.Flat(), step.Time.y);
     }},
    {[](const SceneObject&) { return Vector3(); },
     [](const SceneObject&, const SceneObject&, bool) { return Vector3(); },
     [](const Object& moved, const Vector3& end, const TweenStateData& step) {
       return Motions::FadeTo(moved, end.x, step.Time.y);
     }},
};

/// Whose place, size or colour a step changes.
Object MovedBy(const TweenStateData& step, const Object& object, const Object& rectangle) {
  using enum TweenStateData::TweenTypeEnum;
  if (step.TweenType == Alpha)
    return step.TweenCanvasGroup ? step.TweenCanvasGroup->Object() : object;
  return step.TweenType >= MoveGUI && rectangle ? rectangle : object;
}

void SetEasing(Motion& motion, const TweenStateData& step) {
  if (step.EaseType == Easing::PingPong)
    motion.PingPong(step.LoopCount ? step.LoopCount : 1);
  else if (step.EaseType == Easing::Custom)
    motion.Ease(step.AnimCurve);
  else
    motion.Ease(step.EaseType, step.Overshoot != 0 ? step.Overshoot : 1);
}

}  // namespace

Motion Begin(const TweenStateData& step, const Object& object, const Object& rectangle) {
  const Kind& kind = kinds[static_cast<int>(step.TweenType)];
  Object moved = MovedBy(step, object, rectangle);
  Vector3 end = step.TargetVector3;
  if (step.TargetTrans && step.TweenType != TweenStateData::TweenTypeEnum::Alpha) {
    if (step.SetParent) moved->SetParent(step.TargetTrans);
    end = kind.at(*step.TargetTrans, *moved, step.SetParent);
  }
  Motion motion = kind.to(moved, end, step);
  if (step.UseStart) motion.From(step.StartTrans ? kind.of(*step.StartTrans) : step.StartVector3);
  SetEasing(motion, step);
  return motion;
}

}  // namespace Tween
