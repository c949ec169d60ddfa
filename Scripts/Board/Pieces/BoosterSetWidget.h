#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/BoosterType.h"

class BoosterButtonComponent;

/// The booster bar of the level's head-up display. It has its places, but no buttons yet.
class BoosterSetWidget : public Component {
  FIELDS(Component)

 public:
  /// Ends when there is a button for each.
  Task<> Init(const std::vector<BoosterType>& boosters) { return DoneTask(); }
  void ButtonCleanup() {}
  Ref<BoosterButtonComponent> GetBoosterButtonComponent(BoosterType) const { return nullptr; }
};
