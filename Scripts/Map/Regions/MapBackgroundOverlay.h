#pragma once

#include "Engine/Scene/SceneObject.h"

/// What moves over the land, such as birds and the shadows of clouds, and the tint of regions that
/// the player has not reached.
class MapBackgroundOverlay : public Component {
  FIELDS(Component)

 public:
  void Refresh(int currentRegion, float time) {}
};
