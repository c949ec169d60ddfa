#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Scrim/TopBarSleep.h"

class ILadderEventManager;
struct PlayerDataLoadedEvent;
struct PlayerInventoryUpdatedEvent;
struct PlayerLivesUpdatedEvent;

/// The head-up display of a ladder's scene: the event's lives, the coins, the time left, and the
/// buttons into the next level and back to the map. Its template extends "EventHud".
class BaseLayerEventHud : public BaseEventHUD {
  FIELDS(BaseEventHUD, _topLeftHUDGroup, _topRightHUDGroup, _playButton, _levelNumberText,
         _playButtonImage, _imgPlay, _livesButton, _currencyButton, _hardCurrencyAmount,
         _eventTimer, _topHUDAnimator, _bottomHUDAnimator, _livesLocator, _currencyLocator,
         _playLocator)
  METHODS(OnPlayButton, OnCurrencyClicked, OnExitEventClicked, OnLifePanelClicked)

 public:
  virtual Ref<ILadderEventManager> Manager() const = 0;

  void OnPlayButton();
  void OnCurrencyClicked();
  void OnExitEventClicked();
  void OnLifePanelClicked();

  void ShowTopUI(bool enabled, bool isInteractable) override;
  void ShowBottomUI(bool enabled) override;
  void ShowEventHUDUI(bool enabled) override;
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable) override;
  void UpdateHUD() override;

  const Ref<Button>& PlayButton() const { return _playButton; }
  Ref<SceneObject> PlayLocator() const override { return _playLocator; }
  Ref<SceneObject> LivesLocator() const override { return _livesLocator; }
  const Ref<SceneObject>& CurrencyLocator() const { return _currencyLocator; }

 protected:
  void OnActivated() override;
  /// Whether the ladder has new lives for the player now.
  virtual bool SellsLives() const = 0;

 private:
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent&) { UpdateHUD(); }
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent&) { UpdateCurrency(); }
  void OnLivesUpdated(const PlayerLivesUpdatedEvent&) { ShowTopBarButtons(); }
  void UpdateCurrency();
  void SetTopBarButtonsInteractable(bool isInteractable);
  void ShowTopBarButtons();

  Ref<SceneObject> _topLeftHUDGroup, _topRightHUDGroup;
  Ref<Button> _playButton, _livesButton, _currencyButton;
  Ref<Text> _levelNumberText, _hardCurrencyAmount;
  Ref<CustomTimer> _eventTimer;
  Ref<Image> _playButtonImage;
  Asset<Sprite> _imgPlay;
  Ref<Animator> _topHUDAnimator, _bottomHUDAnimator;
  Ref<SceneObject> _livesLocator, _currencyLocator, _playLocator;
  TopBarSleep _topBar;
};
