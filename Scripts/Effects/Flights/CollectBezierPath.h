#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/AnimatorData.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Content/Asset.h"
#include "Engine/Data/Enum.h"

/// One way in which a cleared piece flies into its counter.
struct CollectBezierPath {
  INNER_ENUM(PathType, NoScale, XCenterOffset, YScalePath, Loop, Bump, ZigZag)

  BezierPath GetPath(const Vector3& origin, const Vector3& destination) const;

  /// The id of a piece or an objective, or "DEFAULT". Ends in "_LS" for landscape screens.
  std::string Name;
  PathType Type = PathType::NoScale;
  std::vector<Vector3> ControlPoints;  ///< offsets; those left out are zero
  Easing EaseType = Easing::Linear;
  bool OrienToPath = false;
  float Speed = 0;  ///< 0 for the swoosh's own time
  float ExtraTime = 0, ExtraDelay = 0;
  Asset<AnimatorData> AnimatorController;
  Vector3 TargetScale{1, 1, 1};

  RECORD(Name, Type, ControlPoints, EaseType, OrienToPath, Speed, ExtraTime, ExtraDelay,
         AnimatorController, TargetScale)
};
