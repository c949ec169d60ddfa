#pragma once

#include <functional>

#include "Scripts/LevelFlow/PreLevel/InfoEventHandler.h"
#include "Scripts/LevelFlow/PreLevel/LevelStartPopup.h"

class AdOfferPanel;
class LadderProgress;
class TenLayerProgress;
struct FTUETriggerEvent;
struct MetaGameModeUpdatedEvent;
struct PopupOptions;

/// Shows the next level's goals and lets the player choose boosters. The play button spends a life
/// and starts the level. Over the title screen, closing the popup restores that.
class PreLevelPopupController : public LevelStartPopup, public InfoEventHandler {
  FIELDS(LevelStartPopup, _goals, _messageRoot, _eventWidgets, _ladder, _tenLayers, _adOffer)
  METHODS(OnPlay, OnProgressEventInfoPressed, OnHotStreakEventInfoPressed, OnGuildEventInfoPressed,
          OnFirstTryTreasuresInfoPressed)

 public:
  /// Gets none if the popup did not open. Is not called if the player has gone elsewhere meanwhile.
  using Opened = std::function<void(Ref<PreLevelPopupController>)>;

  // The only ways to open this popup.
  /// If the level cannot be loaded, the player can try again.
  static void OpenPopup(int levelId, MetaGameMode metaGameMode, Opened callback);
  /// For scripted sequences: tries once.
  static void OpenPopup(int levelId, MetaGameMode metaGameMode, const Ref<SceneObject>& root,
                        bool doNotUseScrim, bool createNewScrim, Opened callback);

  /// For tutorials that point at a slot.
  void GetPrelevelBoosterComponent(BoosterType boosterType,
                                   PrelevelBoosterRow::SlotCallback callback) {
    Boosters().FindSlot(boosterType, std::move(callback));
  }

  void OnPlay();
  void OnCancel() override { CancelWithCallback({}); }
  /// Asks first if this loses a free booster. Calls back when the popup has closed.
  void CancelWithCallback(std::function<void()> callback);

  void OnProgressEventInfoPressed() override;
  void OnHotStreakEventInfoPressed() override;
  void OnGuildEventInfoPressed() override;
  void OnFirstTryTreasuresInfoPressed() override;
  void LeaveForEvent(std::function<void()> openEvent) override;

  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void TransitionOut(PopupAnimationState state) override;

 private:
  static void Open(int levelId, MetaGameMode metaGameMode, PopupOptions options, Opened callback);
  void Init(int levelId, MetaGameMode metaGameMode);
  Task<> SetUp();
  Task<> ShowGoals();
  void ShowLadderProgress();
  void LeaveUnlessReachable();

  Task<> Teach();
  FTUETriggerEvent TutorialTrigger() const;
  void OfferAdvertisement();
  void GrantAdBooster();
  /// Whether a slot has the booster from an advertisement.
  bool HasFreeBooster() const;

  void ConfirmLossOfAdBooster(std::function<void()> onClosed);
  bool CanLeaveForEvent() const;
  void LeaveSilently(std::function<void()> openEvent);
  void OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event);

  Ref<SceneObject> _goals, _messageRoot, _eventWidgets;
  Ref<LadderProgress> _ladder;
  Ref<TenLayerProgress> _tenLayers;
  Ref<AdOfferPanel> _adOffer;

  bool _eventInfoActivated = false;
  bool _showNoticesOnExit = true;
};
