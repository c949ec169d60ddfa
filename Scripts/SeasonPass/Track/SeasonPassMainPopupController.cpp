#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/Popups/PremiumPassOffers.h"
#include "Scripts/SeasonPass/Popups/SeasonPassInfoPopups.h"
#include "Scripts/SeasonPass/Popups/SeasonPassProgressInfoPopupController.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassBuyButton.h"
#include "Scripts/SeasonPass/Track/SeasonPassLevelsPanel.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressMeter.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(SeasonPassMainPopupController)

namespace {

bool IsTutorialHere() {
  return FTUEManager::Exists() && FTUEManager::Instance()->FtueObjectsExist();
}

}  // namespace

void SeasonPassMainPopupController::Open() { ShowPopup<SeasonPassMainPopupController>(-1); }

void SeasonPassMainPopupController::CoverMap() {
  if (!UIManager::Exists()) return;
  auto popup = UIManager::Instance()->GetActivePopup<SeasonPassMainPopupController>();
  if (popup && !popup->IsClosing()) MetaGameModeUtils::ShowMapHUDInCurrentGameMode(false);
}

void SeasonPassMainPopupController::OnActivated() {
  PopupController::OnActivated();
  Events::AddListenerWhileActive(this, &SeasonPassMainPopupController::OnSeasonUpdate);
  Events::AddListenerWhileActive(this, &SeasonPassMainPopupController::OnClaimStart);
  Events::AddListenerWhileActive(this, &SeasonPassMainPopupController::OnClaimComplete);
  Events::AddListenerWhileActive(this, &SeasonPassMainPopupController::OnChestClaimed);
}

void SeasonPassMainPopupController::Init(int newProgressTier) {
  _season = ShownSeason::Current();
  if (!_season) {
    DebugLog::LogError("Unable to show cached prize data. Player probably already claimed.");
    return ClosePopup();
  }
  if (!_season.IsFarewell()) _newProgressTier = newProgressTier;
  MetaGameModeUtils::ShowMapHUDInCurrentGameMode(false);
  _coversMap = true;
  _titleHeader->SetText(SeasonPassThemeManager::GetSeasonName());
  _progressNextLevel->Init(_season);
  _purchaseButton->Init([this] { OnPurchaseClick(); }, _season);
  BuildLevelsPanel();
  PopupController::Init();
  StartTimer();
  _replay = StartRoutine(&SeasonPassMainPopupController::ReplayProgress);
}

void SeasonPassMainPopupController::StartTimer() {
  _timer->Init({.isExpiredCheck = [season = _season] { return season.Config().IsExpired(); },
                .timeRemainingAction = [season = _season] { return season.Config().EndTimeUtc; },
                .onExpired = [this] { CloseWithSeason(); },
                .expiredTextKey = "Ended"});
  _timer->StartTimer();
}

/// The season's farewell offers what is left of it.
void SeasonPassMainPopupController::CloseWithSeason() {
  if (_season && !_season.IsFarewell() && _season.Config().IsExpired()) ClosePopup();
}

// The track, in portrait or landscape.

Ref<SeasonPassLevelsPanel> SeasonPassMainPopupController::ActiveLevelsPanel() const {
  return _levelsPanelLandscape->Object()->IsActive() ? _levelsPanelLandscape : _levelsPanelPortrait;
}

void SeasonPassMainPopupController::BuildLevelsPanel() {
  bool isLandscape = GameCanvas::Instance()->IsLandscape();
  Ref<SeasonPassLevelsPanel> panel = _levelsPanelPortrait, other = _levelsPanelLandscape;
  if (isLandscape) std::swap(panel, other);
  other->Object()->SetActive(false);  // first, to end what it was showing
  panel->Object()->SetActive(true);
  if (panel->IsInitialized())
    panel->RefreshLockBar();
  else
    panel->Init([this] { OnPurchaseClick(); }, _season);
}

/// Keeps the same level in sight.
void SeasonPassMainPopupController::OnOrientationChanged(const UIOrientationChangedEvent&) {
  if (!_season) return;
  int level = ActiveLevelsPanel()->LevelInSight();
  BuildLevelsPanel();
  ActiveLevelsPanel()->ScrollToLevel(level, 0);
}

// The replay.

void SeasonPassMainPopupController::SetAnimating(bool isAnimating) {
  _inputBlocker->SetTakesTouches(!isAnimating);
}

/// What a turn of the screen cuts short counts as shown. What the popup's end cuts short is shown
/// again the next time.
Task<> SeasonPassMainPopupController::ReplayProgress() {
  co_await WaitUntilState(PopupAnimationState::Idle);
  if (_season.IsFarewell()) co_return;
  SetAnimating(true);
  if (SeasonPass()->Session().HasProgressAnimation())
    co_await Outcome(_progressNextLevel->AnimateProgress());
  if (SeasonPass()->Session().LevelToPromoteFrom != -1)
    co_await Outcome(ActiveLevelsPanel()->AnimateLockBar());
  EndReplay();
  SetAnimating(false);
  if (_newProgressTier != -1)
    ShowPopup<SeasonPassProgressInfoPopupController>(std::exchange(_newProgressTier, -1));
  if (SeasonPass()->Session().PlayUnlock) Events::Raise(SeasonPassPurchasedEvent());
}

void SeasonPassMainPopupController::EndReplay() {
  SeasonPassSession& session = SeasonPass()->Session();
  int first = session.LevelAnimationStartValue, last = session.LevelAnimationEndValue;
  session.LevelToPromoteFrom = -1;
  session.ResetProgressBarAnimation();
  session.UpdateCache();
  ActiveLevelsPanel()->RefreshLockBar();
  for (int level = first; level != -1 && level <= last; ++level)
    Events::Raise(PrizeComponentUpdatedEvent{.Level = level, .AnimateClaim = true});
}

// Claims.

void SeasonPassMainPopupController::OnClaimStart(const SeasonPassPrizeClaimStart&) {
  _isClaimingPrize = true;
  _levelInSightAtClaim = ActiveLevelsPanel()->LevelInSight();
}

/// Does not scroll if the player has scrolled meanwhile.
void SeasonPassMainPopupController::OnClaimComplete(const SeasonPassPrizeClaimComplete&) {
  _isClaimingPrize = false;
  bool hasScrolled = ActiveLevelsPanel()->LevelInSight() != _levelInSightAtClaim;
  if (!hasScrolled && !IsTutorialHere()) ActiveLevelsPanel()->ShowWaitingPrize();
}

void SeasonPassMainPopupController::OnChestClaimed(const MegaPrizeClaimCompletedEvent&) {
  ActiveLevelsPanel()->ShowWaitingPrize();
}

// Buttons.

void SeasonPassMainPopupController::OnPurchaseClick() {
  if (!IsTutorialHere() && _season.IsJoined()) ShowPopup<SeasonPassBenefitsPopupController>();
}

void SeasonPassMainPopupController::OnInfoClick() {
  if (!IsTutorialHere()) ShowPopup<SeasonPassRulesPopupController>();
}

void SeasonPassMainPopupController::OnDoubleBadgeEventButtonPress() {
  ShowPopup<SeasonPassDoubleBadgePopupController>(SeasonPass()->CurrentDoubleBadgeEvent());
}

void SeasonPassMainPopupController::HandleBackSoftButton() {
  if (!_isClaimingPrize) PopupController::HandleBackSoftButton();
}

void SeasonPassMainPopupController::OnCancel() {
  if (IsTutorialHere()) return;
  if (!_season || !_season.IsFarewell()) return ClosePopup();
  if (SeasonPass()->HasUnclaimedPrizes(true)) return AskToLeavePrizes();
  DeleteCacheAndClose();
}

void SeasonPassMainPopupController::AskToLeavePrizes() {
  ShowMessage({.Type = MessagePopupController::MessageType::Confirm,
               .MsgKey = "SeasonPass_Event_End_Remaining_Prizes",
               .TitleKey = "Msg_Generic_Confirm_Title",
               .SmallSize = true,
               .Callback = Bind([this](bool confirmed) {
                 if (confirmed) return DeleteCacheAndClose();
                 ActiveLevelsPanel()->ShowWaitingPrize();
               }),
               .ConfirmingHarms = true});
}

void SeasonPassMainPopupController::DeleteCacheAndClose() {
  SeasonPass()->DeleteCachedSeason();
  ClosePopup();
}

void SeasonPassMainPopupController::UncoverMap() {
  if (std::exchange(_coversMap, false) && UIManager::Exists())
    MetaGameModeUtils::ShowMapHUDInCurrentGameMode(true);
}

void SeasonPassMainPopupController::TransitionOut(PopupAnimationState state) {
  UncoverMap();
  PopupController::TransitionOut(state);
}

void SeasonPassMainPopupController::OnDestroyed() {
  UncoverMap();
  PopupController::OnDestroyed();
}
