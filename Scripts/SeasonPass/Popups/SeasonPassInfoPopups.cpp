#include "Scripts/SeasonPass/Popups/SeasonPassInfoPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(ISeasonPassAddonPopup)
REGISTER(SeasonPassSeasonIntroPopup)
REGISTER(SeasonPassRulesPopupController)
REGISTER(SeasonPassEarnPointsPopupController)
REGISTER(SeasonPassDoubleBadgePopupController)

namespace {

/// Counts down to the end of a season or of a time in it, and then closes the popup.
template <class Timed>
void CloseAtEndOf(const Timed& timed, PopupController& popup, CustomTimer& timer) {
  timer.Init({.isExpiredCheck = [timed] { return timed.IsExpired(); },
              .timeRemainingAction = [end = timed.EndTimeUtc] { return end; },
              .onExpired = [popup = Ref(&popup)] { popup->OnCancel(); },
              .expiredTextKey = "Ended"});
  timer.StartTimer();
}

}  // namespace

void SeasonPassSeasonIntroPopup::Init() {
  auto season = SeasonPass()->CurrentEvent();
  if (!season || season->IsExpired()) return ClosePopup();
  _headerTitle->SetText(SeasonPassThemeManager::GetSeasonName());
  auto chasePrize = SeasonPass()->GetNextChasePrizeLevel();
  _message->SetText(Localize("Battle_Pass_Tutorial_Intro_Prompt_Copy",
                             chasePrize ? SeasonOutfit::PromiseOf(*chasePrize) : ""));
  PopupController::Init();
  _seasonId = season->Id;
  CloseAtEndOf(static_cast<const BaseEventConfig&>(*season), *this, *_timer);
}

/// Not called by a restart, after which the popup comes again.
void SeasonPassSeasonIntroPopup::OnCancel() {
  std::string introduction = ToText(LiveOpsEventSequenceType::Intro);
  auto season = SeasonPass()->CurrentEvent();
  if (season && season->Id == _seasonId && !SeasonPass()->IsFtueComplete(introduction))
    SeasonPass()->SetFtueComplete(introduction);
  PopupController::OnCancel();
}

void SeasonPassRulesPopupController::Init() {
  if (!SeasonPass()->CurrentOrPreviousEvent() ||
      UIManager::Instance()->IsPopupActive<ProgressionBonusPopup>())
    return ClosePopup();
  if (TooltipController::Exists()) TooltipController::Instance()->DestroyExistingTooltips();
  PopupController::Init();
}

void SeasonPassEarnPointsPopupController::Init() {
  auto season = SeasonPass()->CurrentOrPreviousEvent();
  if (!season) return ClosePopup();
  auto show = [](const Ref<Text>& text, int badges) { text->SetText(Format("x{0}", badges)); };
  show(_firstAttemptAmountNormal, season->LevelBadges.LevelFirstAttempt);
  show(_secondAttemptAmountNormal, season->LevelBadges.Level);
  show(_firstAttemptAmountHard, season->LevelBadges.HardLevelFirstAttempt);
  show(_secondAttemptAmountHard, season->LevelBadges.HardLevel);
  PopupController::Init();
}

void SeasonPassEarnPointsPopupController::OnContinuePressed() {
  if (!UIManager::Instance()->IsPopupActive<SeasonPassMainPopupController>())
    SeasonPassMainPopupController::Open();
  ClosePopup();
}

void SeasonPassDoubleBadgePopupController::Init(const std::optional<DoubleBadgeEvent>& window) {
  if (!window) return ClosePopup();
  _badgeMultiplier->SetText(Format("x{0}", window->BadgeMultiplier));
  PopupController::Init();
  CloseAtEndOf(*window, *this, *_timer);
}

void SeasonPassDoubleBadgePopupController::OnContinueClick() {
  ClosePopup();
  MetaGameModeUtils::OnPlayButton();
  UIManager::Instance()->ClosePopupsOfType<SeasonPassMainPopupController>();
  MetaGameModeUtils::ShowMapHUDInCurrentGameMode(true);
}
