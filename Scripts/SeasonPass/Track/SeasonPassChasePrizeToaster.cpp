#include "Scripts/SeasonPass/Track/SeasonPassChasePrizeToaster.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"

REGISTER(SeasonPassChasePrizeToaster)

void SeasonPassChasePrizeToaster::UpdateToaster(
    const ShownSeason& season, const Ref<Rectangle>& viewport,
    const std::vector<Ref<SeasonPassPrizeComponent>>& boxes) {
  auto wanted = std::ranges::find_if(
      boxes, [&](const auto& box) { return !season.IsPrizeClaimed(box->LevelNumber(), true); });
  Ref<SeasonPassPrizeComponent> target = wanted == boxes.end() ? nullptr : *wanted;
  if (target && target != _current) Show(season, *target);
  _current = target;
  bool isTeaching = FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence();
  bool isWanted = target && !isTeaching && !IsInViewport(*viewport, *target->Get<Rectangle>());
  FadeTo(isWanted ? 1 : 0);
}

void SeasonPassChasePrizeToaster::Show(const ShownSeason& season,
                                       const SeasonPassPrizeComponent& box) {
  _requiredLevelIcon->Init(season.Config(), box.LevelNumber());
  _chasePrizeName->SetText(SeasonOutfit::PromiseOf(box.Prize()));
  SeasonArt::Show(SeasonOutfit::PictureOf(box.Prize()), _picture);
}

bool SeasonPassChasePrizeToaster::IsInViewport(const Rectangle& viewport,
                                               const Rectangle& box) const {
  auto window = viewport.WorldCorners(), corners = box.WorldCorners();
  auto overlaps = [&](float Vector3::* axis) {
    float least = _chasePrizeVisibilityThreshold * (corners[2].*axis - corners[0].*axis);
    return window[2].*axis - corners[0].*axis >= least &&
           corners[2].*axis - window[0].*axis >= least;
  };
  return overlaps(&Vector3::x) && overlaps(&Vector3::y);
}

void SeasonPassChasePrizeToaster::FadeTo(float opacity) {
  if (std::exchange(_desiredOpacity, opacity) == opacity) return;
  const Ref<SceneObject>& banner = _canvasGroup->Object();
  Motions::StopAllOf(banner);
  banner->SetActive(true);
  Motions::FadeTo(banner, opacity, _showHideAnimationDuration)
      .Ease(Easing::InOutSine)
      .OnEnd([banner, opacity] {
        if (banner) banner->SetActive(opacity > 0);
      });
}
