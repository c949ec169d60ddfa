#pragma once

#include "Engine/Scene/SceneObject.h"

/// Hands out the places at which idle characters stand, each to one character at a time.
class WaypointManager : public Component {
  FIELDS(Component)

 public:
  /// 0 for the map that is shown. All places are free afterwards.
  void RefreshWaypoints(int mapId) {}
};
