#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresIntroPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresToolTipAddon.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(FirstTryTreasuresIntroPopupController)

namespace {

/// The box with the picture of the chest that was just opened.
RewardBoxType ChestNumber(int opened) {
  switch (opened) {
    case 3:
      return RewardBoxType::FirstTryTreasuresChest3;
    case 2:
      return RewardBoxType::FirstTryTreasuresChest2;
    default:
      return RewardBoxType::FirstTryTreasuresChest1;
  }
}

void ShowNextChest() {
  auto treasures = PlayerEventManager::Get<FirstTryTreasuresEventManager>();
  if (treasures && !treasures->LastTierExceeded()) treasures->ShowPopupImmediate();
}

void ShowTreasure(const RewardMap& rewards, RewardBoxType chest) {
  if (rewards.empty()) return ShowNextChest();
  ShowReward<ProgressionBonusPopup_TreasureChest>(
      rewards, {.occasion = {.type = RewardType::Custom,
                             .custom = Localize("First_Try_Treasures_Event_Reward")},
                .rewardBox = chest,
                .callback = ShowNextChest});
}

}  // namespace

Ref<FirstTryTreasuresEventManager> FirstTryTreasuresIntroPopupController::Treasures() {
  return PlayerEventManager::Get<FirstTryTreasuresEventManager>();
}

void FirstTryTreasuresIntroPopupController::Init() {
  const PlayerEventData* data = Treasures() ? Treasures()->CurrentEventData() : nullptr;
  if (!data) {
    PopupController::Init();
    return ClosePopup();
  }
  _advance = Treasures()->CanAdvanceToNextTier();
  _resetProgress = data->resetMedals && data->badges > 0;
  _medalsNeeded = ChestIn(0).MedalsCount;
  int held = _advance ? _medalsNeeded - 1 : data->badges;
  _medals = _medalsNeeded > 0 ? static_cast<float>(held) / static_cast<float>(_medalsNeeded) : 1;
  _continueButton->SetActive(!_advance);
  ShowTimeLeft(_timer, Treasures(), CustomTimer::FormatTimeType::EVENTHUD,
               [this] { _timer->Object()->SetActive(false); });
  ShowChests();
  PopupController::Init();
}

void FirstTryTreasuresIntroPopupController::ShowChests() {
  int opened = Treasures()->CurrentEventData()->tierIndex;
  for (int slot = 0; slot < std::ssize(_chests); ++slot) {
    bool isThere = opened + slot < Treasures()->MaxTierNumber() || (slot == 0 && _advance);
    _chestsSlots[slot]->SetActive(isThere);
    if (!isThere) continue;
    _chests[slot]->Init(Treasures()->TierConfigIndexForTierIndex(opened + slot));
    _chests[slot]->Button()->OnClick([this, slot] { SetBundleItems(slot); });
  }
}

FirstTryTreasuresTier FirstTryTreasuresIntroPopupController::ChestIn(int slotIndex) const {
  const PlayerEventData* data = Treasures()->CurrentEventData();
  return Treasures()->TierConfig(data ? data->tierIndex + slotIndex : slotIndex);
}

// The tooltip.

void FirstTryTreasuresIntroPopupController::SetBundleItems(int slotIndex) {
  constexpr float TailOffset = 36;
  if (!Treasures() || !Treasures()->CurrentEvent()) return;
  // The tooltip is filled again when the screen turns. The event may have ended by then.
  auto fill = [this, slotIndex,
               bundle = ChestIn(slotIndex).RewardBundleId](const Ref<SceneObject>& tooltip) {
    TooltipController::Instance()->SetDestroyOnTap(false);
    TooltipController::Instance()->SetFrame(_tooltipFrame);
    _currentTooltip = tooltip->Get<FirstTryTreasuresToolTipAddon>();
    _currentTooltip->Init(true, slotIndex == 0, bundle, 0, "");
    ShowMedals(_medals);
    _currentTooltip->OnSharedToolTip("");
  };
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Top, _tooltipTemplate,
      _chests[slotIndex]->Get<Rectangle>(), fill, TailOffset);
}

void FirstTryTreasuresIntroPopupController::ShowMedals(float share) {
  constexpr float Rounding = 1e-3f;  // or whole numbers may lose one
  int held = static_cast<int>(share * static_cast<float>(_medalsNeeded) + Rounding);
  _medals = share;
  if (_currentTooltip) _currentTooltip->ShowProgress(share, Format("{0}/{1}", held, _medalsNeeded));
}

Motion FirstTryTreasuresIntroPopupController::MoveMedals(float to, float seconds) {
  return Motions::Number(Object(), _medals, to, seconds, [this](float share) { ShowMedals(share); })
      .Ease(Easing::InOutSine);
}

void FirstTryTreasuresIntroPopupController::TransitionOut(PopupAnimationState state) {
  if (TooltipController::Exists()) TooltipController::Instance()->DestroyExistingTooltips();
  PopupController::TransitionOut(state);
}

// Changes since the player's last visit.

void FirstTryTreasuresIntroPopupController::StateBehaviorOnEnter(const std::string& stringValue,
                                                                 Animator&) {
  if (stringValue != "Idle" || IsClosing()) return;
  SetBundleItems(0);
  if (_advance)
    StartRoutine(&FirstTryTreasuresIntroPopupController::OpenChest);
  else if (_resetProgress)
    StartRoutine(&FirstTryTreasuresIntroPopupController::LoseMedals);
}

Task<> FirstTryTreasuresIntroPopupController::OpenChest() {
  SetInteractablesEnabled(false);
  co_await MoveMedals(1, _fulfillOnUpgradeDuration);
  _chests[0]->CelebrationEffect();
  co_await Seconds(_finishFxTime);
  if (!IsClosing()) AdvanceToNextTier();
}

void FirstTryTreasuresIntroPopupController::AdvanceToNextTier() {
  if (!Treasures() || !Treasures()->CanAdvanceToNextTier()) return ClosePopup();
  RewardMap rewards = Treasures()->ApplyRewardsForCurrentTier();
  Treasures()->AdvanceToNextTier();
  RewardBoxType chest = ChestNumber(Treasures()->CurrentEventData()->tierIndex);
  ClosePopup([=] { ShowTreasure(rewards, chest); });
}

Task<> FirstTryTreasuresIntroPopupController::LoseMedals() {
  SetInteractablesEnabled(false);
  Events::Raise(
      FirstTryTreasuresEventAnimateResetProgress{.Delay = _fulfillOnResetDelay,
                                                 .Duration = _fulfillOnResetDuration,
                                                 .Max = static_cast<float>(_medalsNeeded)});
  co_await Seconds(_fulfillOnResetDelay);
  if (_currentTooltip) _currentTooltip->PlayReset();
  co_await MoveMedals(0, _fulfillOnResetDuration);
  if (IsClosing()) co_return;
  SetInteractablesEnabled(true);
  if (Treasures()) Treasures()->ResetProgress();
}

void FirstTryTreasuresIntroPopupController::OnContinue() {
  ClosePopup([] { MetaGameModeUtils::OnPlayButton(); });
}
