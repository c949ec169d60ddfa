#pragma once

#include <vector>

#include "Scripts/Map/Scenery/ActiveStateChangeNotifier.h"

class Rectangle;

/// Shares the top bar's width between its two halves, and places the notices below it. Repeats this
/// when a button comes or goes, or the screen changes.
class MapHudAdjuster : public Component {
  FIELDS(Component, _topLeftGroup, _topRightGroup, _noticiesGroup, _fixedTopRightWidthOnPortrait)

 protected:
  void OnActivated() override;
  void OnDeactivated() override { Unregister(); }
  void OnRectChanged() override;

 private:
  Task<> RegisterWhenAllAreThere();
  void Register();
  void Unregister();
  void PerformAdjustment();

  Ref<Rectangle> _topLeftGroup, _topRightGroup, _noticiesGroup;
  std::vector<Ref<Rectangle>> _fixedTopRightWidthOnPortrait;  // the right half's width if upright
  std::vector<std::pair<Ref<ActiveStateChangeNotifier>, int>> _watched;
};
