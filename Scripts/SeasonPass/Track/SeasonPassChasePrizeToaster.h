#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/ShownSeason.h"

class SeasonPassPrizeComponent;
class SeasonPassProgressLevelIcon;

/// Names the next outfit of the season and its level while its box is out of sight. A tap leads
/// there.
class SeasonPassChasePrizeToaster : public Component {
  FIELDS(Component, _showHideAnimationDuration, _chasePrizeVisibilityThreshold, _canvasGroup,
         _requiredLevelIcon, _chasePrizeName, _picture)
  METHODS(OnToasterClick)

 public:
  void Init(std::function<void()> onToasterClick) { _onToasterClick = std::move(onToasterClick); }
  void UpdateToaster(const ShownSeason& season, const Ref<Rectangle>& viewport,
                     const std::vector<Ref<SeasonPassPrizeComponent>>& boxes);
  void OnToasterClick() { _onToasterClick(); }
  /// The box to which a tap leads; none if all are claimed.
  const Ref<SeasonPassPrizeComponent>& Current() const { return _current; }

 private:
  bool IsInViewport(const Rectangle& viewport, const Rectangle& box) const;
  void Show(const ShownSeason& season, const SeasonPassPrizeComponent& box);
  void FadeTo(float opacity);

  float _showHideAnimationDuration = 0.3f;
  float _chasePrizeVisibilityThreshold = 0.25f;  // the share of it that counts as in sight
  Ref<CanvasGroup> _canvasGroup;
  Ref<SeasonPassProgressLevelIcon> _requiredLevelIcon;
  Ref<Text> _chasePrizeName;
  Ref<Image> _picture;

  Ref<SeasonPassPrizeComponent> _current;
  std::function<void()> _onToasterClick;
  float _desiredOpacity = -1;
};
