#pragma once

#include "Engine/Interface/Rectangle.h"
#include "Scripts/SeasonPass/ShownSeason.h"

class SeasonPassPrizeComponent;
class SeasonPassProgressLevelIcon;

/// One level of the track: its badge, its premium and its free prize. It lies in a holder that
/// keeps its place while it is hidden.
class SeasonPassTrackEntry : public Component {
  FIELDS(Component, _paid, _free, _icon)

 public:
  void Init(const ShownSeason& season, int level);

  const Ref<SeasonPassPrizeComponent>& PaidComponent() const { return _paid; }
  const Ref<SeasonPassPrizeComponent>& FreeComponent() const { return _free; }
  Ref<SceneObject> Holder() const { return Object()->Parent(); }

 private:
  Ref<SeasonPassPrizeComponent> _paid, _free;
  Ref<SeasonPassProgressLevelIcon> _icon;
};
