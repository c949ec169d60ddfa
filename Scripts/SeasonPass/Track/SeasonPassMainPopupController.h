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

/// The popup of the season pass: the running season, or the last one while prizes of it wait. After
/// won levels it replays their badges, new levels and prizes.
class SeasonPassMainPopupController : public PopupController, public HidesMapDisplay {
  FIELDS(PopupController, _titleHeader, _timer, _progressNextLevel, _purchaseButton,
         _levelsPanelLandscape, _levelsPanelPortrait, _inputBlocker)
  METHODS(OnPurchaseClick, OnInfoClick, OnDoubleBadgeEventButtonPress)

 public:
  /// For buttons. `SeasonPassCommands` opens the popup when the player is free.
  static void Open();
  /// Hides the map's display again after a reward has flown there, if the popup is still open.
  static void CoverMap();

  /// Shows `ShownSeason::Current`. `newProgressTier` is the tier to celebrate, or -1.
  void Init(int newProgressTier);
  void Init() override { Init(-1); }
  void OnCancel() override;
  bool IsHidingMapDisplay() const override { return _coversMap; }
  /// Called before the scene of the chase prize.
  void CloseAndReopenCachedLater() { ClosePopup(); }

  void OnPurchaseClick();
  void OnInfoClick();
  void OnDoubleBadgeEventButtonPress();

  Ref<SeasonPassLevelsPanel> ActiveLevelsPanel() const;
  const Ref<SeasonPassProgressMeter>& ProgressMeter() const { return _progressNextLevel; }
  bool IsClaimingPrize() const { return _isClaimingPrize; }
  /// Whether the popup still replays won levels.
  bool IsReplaying() const { return _replay.IsRunning(); }

 protected:
  void OnActivated() override;
  void TransitionOut(PopupAnimationState state) override;
  void OnDestroyed() override;
  void HandleBackSoftButton() override;
  void OnOrientationChanged(const UIOrientationChangedEvent& event) override;

 private:
  /// Runs once, before whatever follows the closing: a scene may hide the display again.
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
  Ref<CanvasGroup> _inputBlocker;  // holds all that cannot be touched during a replay

  ShownSeason _season;
  int _newProgressTier = -1;
  Task<> _replay;
  bool _isClaimingPrize = false;
  int _levelInSightAtClaim = 0;
};
