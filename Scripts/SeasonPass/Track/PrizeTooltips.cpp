// The tooltips of prizes that the player cannot have yet.

#include "Engine/Text/Terms.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassMegaPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassLevelsPanel.h"
#include "Scripts/SeasonPass/Track/SeasonPassToolTipAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

using PrizeType = SeasonPassEventConfig::PrizeType;

void SeasonPassLevelsPanel::OnTooltip(const SeasonPassTooltipEvent& event) {
  if (!event.Component) return;
  if (event.Reason == TooltipReason::NOT_QUALIFIED) return _onPurchaseClick();
  if (auto* chest = dynamic_cast<SeasonPassMegaPrizeComponent*>(event.Component.Get()))
    return ShowMegaPrizeTooltip(*chest, event.Reason);
  if (event.Reason == TooltipReason::NOT_ACHIEVED) ShowRewardMapTooltip(*event.Component);
}

void SeasonPassLevelsPanel::ShowRewardMapTooltip(const SeasonPassPrizeComponent& box) {
  switch (box.Prize().PrizeType) {
    case PrizeType::Generic:
    case PrizeType::Box:
      return ShowTooltip(box, Localize("Battle_Pass_Track_Tooltip"), {box.Reward()});
    case PrizeType::Mystery:
      return ShowTooltip(box, Localize("Battle_Pass_Mystery_Box_Tooltip"), {});
    case PrizeType::Chase:
      return ShowTooltip(
          box,
          Localize("Battle_Pass_Chase_Prize_Tooltip", SeasonPass()->GetChasePrizeLevel(),
                   SeasonPassThemeManager::GetSeasonName(), SeasonOutfit::PromiseOf(box.Prize())),
          {{{SeasonOutfit::PictureOf(box.Prize()), 1}}});
    case PrizeType::PremiumUnlock:
      return;
  }
}

void SeasonPassLevelsPanel::ShowMegaPrizeTooltip(const SeasonPassMegaPrizeComponent& box,
                                                 TooltipReason reason) {
  bool isAgain = _season.Data().coreMegaPrizeClaimed;
  std::vector<RewardMap> options = box.RewardPool();
  if (reason == TooltipReason::NO_BADGES_EARNED && !isAgain) options = {box.Reward()};
  ShowTooltip(
      box,
      Localize(isAgain ? "Battle_Pass_Grand_Prize_Tooltip2" : "Battle_Pass_Grand_Prize_Tooltip1"),
      options);
}

void SeasonPassLevelsPanel::ShowTooltip(const SeasonPassPrizeComponent& box,
                                        const std::string& text,
                                        const std::vector<RewardMap>& options) const {
  constexpr float TailOffset = 28.7f;
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Top, _tooltipTemplate, box.GetPrizeItemRect(),
      [=](const Ref<SceneObject>& tooltip) {
        tooltip->Get<SeasonPassToolTipAddon>()->Init(text, options);
      },
      TailOffset);
}
