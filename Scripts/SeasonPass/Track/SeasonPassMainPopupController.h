#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/ShownSeason.h"
#include "Scripts/UI/Framework/HidesMapDisplay.h"
#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class SeasonPassBuyButton;
class SeasonPassLevelsPanel;
class SeasonPassProgressMeter;
struct MegaPrizeClaimCompletedEvent;
struct SeasonPassEventUpdate;
struct SeasonPassPrizeClaimComplete;
struct SeasonPassPrizeClaimStart;

/// The season pass: the running season, or the last one while prizes of it wait. After won levels
/// it replays what they have brought: badges, levels, and the prizes that these open.
class SeasonPassMainPopupController : public PopupController, public HidesMapDisplay {
  FIELDS(PopupController, _titleHeader, _timer, _progressNextLevel, _purchaseButton,
         _levelsPanelLandscape, _levelsPanelPortrait, _inputBlocker)
  METHODS(OnPurchaseClick, OnInfoClick, OnDoubleBadgeEventButtonPress)

 public:
  /// From a button; a command of the season pass does it when the player is free.
  static void Open();
  /// The map's head-up display goes again, if the popup is still over it, when a reward has flown.
  static void CoverMap();

  /// Shows what `ShownSeason::Current` answers. `newProgressTier` is the one to celebrate, or -1.
  void Init(int newProgressTier);
  void Init() override { Init(-1); }
  void OnCancel() override;
  bool IsHidingMapDisplay() const override { return _coversMap; }
  /// For the scene of the chase prize.
  void CloseAndReopenCachedLater() { ClosePopup(); }

  void OnPurchaseClick();
  void OnInfoClick();
  void OnDoubleBadgeEventButtonPress();

  Ref<SeasonPassLevelsPanel> ActiveLevelsPanel() const;
  const Ref<SeasonPassProgressMeter>& ProgressMeter() const { return _progressNextLevel; }
  bool IsClaimingPrize() const { return _isClaimingPrize; }
  /// Whether it still shows what won levels have brought.
  bool IsReplaying() const { return _replay.IsRunning(); }

 protected:
  void OnActivated() override;
  void TransitionOut(PopupAnimationState state) override;
  void OnDestroyed() override;
  void HandleBackSoftButton() override;
  void OnOrientationChanged(const UIOrientationChangedEvent& event) override;

 private:
  /// Once, and before anything that follows its closing: a scene hides the display again.
  void UncoverMap();

  bool _coversMap = false;
  void StartTimer();
  void CloseWithSeason();
  void BuildLevelsPanel();
  Task<> ReplayProgress();
  void EndReplay();
  void AskToLeavePrizes();
  void DeleteCacheAndClose();
  void SetAnimating(bool isAnimating);
  void OnSeasonUpdate(const SeasonPassEventUpdate&) { CloseWithSeason(); }
  void OnClaimStart(const SeasonPassPrizeClaimStart& event);
  void OnClaimComplete(const SeasonPassPrizeClaimComplete& event);
  void OnChestClaimed(const MegaPrizeClaimCompletedEvent& event);

  Ref<Text> _titleHeader;
  Ref<CustomTimer> _timer;
  Ref<SeasonPassProgressMeter> _progressNextLevel;
  Ref<SeasonPassBuyButton> _purchaseButton;
  Ref<SeasonPassLevelsPanel> _levelsPanelLandscape, _levelsPanelPortrait;
  Ref<CanvasGroup> _inputBlocker;  // all that a replay keeps from being touched

  ShownSeason _season;
  int _newProgressTier = -1;
  Task<> _replay;
  bool _isClaimingPrize = false;
  int _levelInSightAtClaim = 0;
};
