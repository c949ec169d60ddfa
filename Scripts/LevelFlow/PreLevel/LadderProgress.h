#pragma once

#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Canvas.h"

class Animator;
class ItemDisplayAddon;
class ToolTipAddon;

/// The rungs of the ladder before one of its levels, and the prize at their end.
class LadderProgress : public Component {
  FIELDS(Component, _steps, _stepTemplate, _tooltip, _items)
  METHODS(OnLadderBonusTip)

 public:
  void Show();
  void OnLadderBonusTip();

 private:
  Ref<SceneObject> _steps;
  Asset<Template> _stepTemplate;
  Ref<ToolTipAddon> _tooltip;
  Ref<ItemDisplayAddon> _items;
};

/// Progress on the ladder of ten layers: a bar with presents, which are ticked off.
class TenLayerProgress : public Component {
  FIELDS(Component, _fill, _presents, _progressAnimator, _tooltip, _items)
  METHODS(OnTenLayerLadderBonusTip)

 public:
  void Show();
  /// Ticks off a present that was won since the last call.
  void CelebrateNewMilestone();
  /// `milestoneNumber` counts from 1.
  void OnTenLayerLadderBonusTip(int milestoneNumber);

 private:
  void TickOffUpTo(int milestoneNumber, float speed);

  Ref<Image> _fill;
  std::vector<Ref<Rectangle>> _presents;
  Ref<Animator> _progressAnimator;
  Ref<ToolTipAddon> _tooltip;
  Ref<ItemDisplayAddon> _items;
};
