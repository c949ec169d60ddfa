#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Math/Curve.h"

class TweenPath;

namespace Tween {

/// One motion of a state. A state's motions run at the same time, each with its own delay.
struct TweenStateData {
  /// Types with "GUI" change an interface rectangle, the others the object in the world.
  INNER_ENUM(TweenTypeEnum, Move, Rotate, Scale, MoveGUI, RotateGUI, ScaleGUI, SizeGUI, Alpha)

  TweenTypeEnum TweenType = TweenTypeEnum::Move;
  std::string Note;               ///< only for designers
  bool PreTweenCallback = false;  ///< calls back at its beginning
  // Where the motion starts, if not where the object is.
  bool UseStart = false;
  Ref<SceneObject> StartTrans;
  Vector3 StartVector3;
  bool LocalSpace = false;
  // Where the motion goes: the first target that is given.
  Ref<TweenPath> TargetPath;
  Ref<SceneObject> TargetTrans;
  Vector3 TargetVector3;
  bool SetParent = false;  ///< first moves it below the target object
  Ref<CanvasGroup> TweenCanvasGroup;
  Easing EaseType = Easing::Linear;
  Curve AnimCurve;                 ///< for the easing Custom
  int LoopCount = 0;               ///< for the easing PingPong
  float Overshoot = 0;             ///< 0 for the usual one
  Vector2 Time;                    ///< delay and duration, in seconds
  bool PostTweenCallback = false;  ///< calls back at its end

  RECORD(TweenType, Note, PreTweenCallback, UseStart, StartTrans, StartVector3, LocalSpace,
         TargetPath, TargetTrans, SetParent, TweenCanvasGroup, TargetVector3, EaseType, AnimCurve,
         LoopCount, Overshoot, Time, PostTweenCallback)
};

/// Named motions of an object, and what else changes meanwhile.
struct TweenState {
  std::string Name;
  int SortOrderOffset = 0;  ///< added to the picture's order at each start
  std::string AnimTrigger;
  // These are toggled while the state runs.
  std::vector<Ref<SceneObject>> ToggleObjects;
  std::vector<Ref<Image>> ToggleImages;
  std::vector<Ref<Particles>> StateFX;
  std::vector<TweenStateData> TweenData;
  bool StopOnComplete = false;
  bool DestroyOnComplete = false;
  bool DontWaitForParticles = false;  ///< before it destroys its object
  bool PlayNextState = false;

  RECORD(Name, SortOrderOffset, AnimTrigger, ToggleObjects, StateFX, ToggleImages, TweenData,
         StopOnComplete, DestroyOnComplete, DontWaitForParticles, PlayNextState)
};

/// Starts what a step describes, on the object itself or on its interface rectangle.
Motion Begin(const TweenStateData& step, const Ref<SceneObject>& object,
             const Ref<SceneObject>& rectangle);

}  // namespace Tween
