#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassLayout.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"

REGISTER(SeasonPassPrizeComponent)

namespace {

const SeasonPassSession& Session() { return SeasonPass()->Session(); }

}  // namespace

void SeasonPassPrizeComponent::Init(const ShownSeason& season, int level, bool paid) {
  _season = season;
  _level = level;
  _paid = paid;
  RefreshUi(false, false);
}

void SeasonPassPrizeComponent::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassPrizeComponent::OnUpdated);
  if (_season) RefreshUi(false, false);
}

void SeasonPassPrizeComponent::OnUpdated(const PrizeComponentUpdatedEvent& event) {
  if (_season && event.Level == _level) RefreshUi(event.AnimateCheck, event.AnimateClaim);
}

const SeasonPassEventConfig::LevelData& SeasonPassPrizeComponent::Prize() const {
  return _season.Config().Levels[_level].PrizeOf(_paid);
}

RewardMap SeasonPassPrizeComponent::Reward() const {
  return SeasonPrizes::ClaimableOf(Prize().Prize);
}

Ref<Rectangle> SeasonPassPrizeComponent::GetPrizeItemRect() const {
  return _layout ? _layout->GetPrizeItemRect() : Get<Rectangle>();
}

// The state.

bool SeasonPassPrizeComponent::IsClaimed() const {
  // The pass is its own first prize.
  return Prize().PrizeType == PrizeType::PremiumUnlock || _season.IsPrizeClaimed(_level, _paid);
}

bool SeasonPassPrizeComponent::IsUnlockDue() const {
  return _paid && !_season.IsFarewell() && Session().PlayUnlock;
}

bool SeasonPassPrizeComponent::IsBeingReached() const {
  if (_season.IsFarewell()) return false;
  const SeasonPassSession& session = Session();
  return session.HasProgressAnimation() && _level > session.LevelAnimationStartValue &&
         _level <= session.LevelAnimationEndValue;
}

void SeasonPassPrizeComponent::RefreshUi(bool animateCheck, bool animateClaim) {
  ShowLayout();
  _claimButton->SetActive(false);
  _checkCanvasGroup->SetAlpha(0);
  bool isLocked = IsLocked() || IsUnlockDue();
  _padlock->SetActive(isLocked);
  _padlock->Get<CanvasGroup>()->SetAlpha(1);
  if (isLocked || !_season.IsReached(_level)) return;
  if (IsClaimed())
    ShowClaimed(animateCheck);
  else if (!IsBeingReached())
    ShowClaimable(animateClaim);
}

void SeasonPassPrizeComponent::ShowLayout() {
  if (!_layout)
    _layout = Templates::Make<SeasonPassLayout>("SeasonPassLayout_" + ToText(Prize().PrizeType),
                                                _layoutHolder);
  if (_layout) _layout->RefreshUI(_season, _level, _paid);
}

void SeasonPassPrizeComponent::ShowClaimed(bool animate) {
  _checkCanvasGroup->SetAlpha(1);
  _animator->Play("Check", 0, animate ? 0 : 1);
}

void SeasonPassPrizeComponent::ShowClaimable(bool animate) {
  _claimButton->SetActive(true);
  _animator->Play(animate ? "Claim" : "ClaimShowing");
  if (animate) LetFramesShine();
}

void SeasonPassPrizeComponent::LetFramesShine() {
  constexpr float Seconds = 0.8f;
  if (!_layout) return;
  for (const Ref<Image>& frame : _layout->GetFrame()) {
    frame->SetMaterial(Assets::Get<Material>("Sheen"));
    Motions::Number(frame->Object(), 0, 1, Seconds, [frame](float share) {
      if (frame) frame->OwnMaterial().SetNumber("amount", share);
    }).OnEnd([frame] {
      if (frame) frame->SetMaterial(nullptr);
    });
  }
}

void SeasonPassPrizeComponent::PlayUnlockAnimation(float seconds) {
  if (!IsActive()) return;  // it is refreshed when it comes into view
  _padlock->SetActive(true);
  // The pass is its own first prize, and gets its mark last.
  Motions::FadeTo(_padlock, 0, seconds).From(1).OnEnd(Bind([this] {
    if (Prize().PrizeType != PrizeType::PremiumUnlock) RefreshUi(true, true);
  }));
}

// Taps.

bool SeasonPassPrizeComponent::IsClaimUnderWay() const {
  auto popup = Object()->GetAbove<SeasonPassMainPopupController>();
  return popup && popup->IsClaimingPrize();
}

void SeasonPassPrizeComponent::ShowTooltip(TooltipReason reason) {
  Events::Raise(SeasonPassTooltipEvent{.Component = this, .Reason = reason});
}

void SeasonPassPrizeComponent::OnClick() {
  if (!_season || IsClaimUnderWay()) return;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  _animator->SetTrigger("Tap");
  if (IsLocked() && _season.IsJoined()) return ShowTooltip(TooltipReason::NOT_QUALIFIED);
  if (!_season.IsReached(_level)) return ShowTooltip(TooltipReason::NOT_ACHIEVED);
  if (!IsClaimed()) ClaimReward();
}
