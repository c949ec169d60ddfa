#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Notices/NoticesController.h"

class HudEventPlacementManager;
class Image;
class MapLivesPanel;
class Text;

/// The head-up display of the world map: what the player has, and the way into the next level.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _livesCounter, _hardCurrencyAmount, _coinsOnlyCounter,
         _coinHUDSheen, _energyAmount, _livesLocator, _currencyLocator, _playLocator,
         _levelNumberText, _playButton, _settingsButton, _noticesAnimator, _noticesController,
         _hudPlacementManager)
  METHODS(OnPlayButton, OnLivesClicked, OnSettingsButton)

 public:
  void UpdateHUD();
  void OnPlayButton();
  void OnLivesClicked();
  void OnSettingsButton();
  Ref<SceneObject> SettingsButton() const { return _settingsButton->Object(); }

  void ShowMapHUDUI(bool enabled) { Object()->SetActive(enabled); }
  void ShowTopUI(bool enabled, bool isInteractable) {}
  void ShowBottomUI(bool enabled) {}
  void ShowNoticesUI(bool enabled);
  void ClearAllNotices() { _noticesController->ClearAllNotices(); }
  template <class T>
  Ref<T> GetNotice() const {
    return _noticesController->GetNotice<T>();
  }
  /// Lifts parts of the top bar above the darkened screen, or puts them back.
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo = nullptr) {}

  // The counters, which may run behind the balances while rewards fly (MapHUDCounters.cpp)

  void EnableInventoryUpdates(bool state) { _enableInventoryUpdates = state; }
  /// The counter shows what the player had before these coins were paid. False, and nothing
  /// changes, when somebody keeps the counters waiting already.
  bool WaitForCoins(int amount);
  /// The counters show the real balances, and follow them again.
  void StopWaitingForRewards();
  void AddCurrencyToHUD(int amount);
  void SheenCoinHUD();
  /// A coin counter that stands in while the top bar is away.
  void ShowCoinsOnlyCounter(bool addToScrim);
  void HideCoinsOnlyCounter(float delay, float speed);
  bool TopUIVisible() const { return IsActive(); }

  const Ref<MapLivesPanel>& LivesCounter() const { return _livesCounter; }
  Ref<SceneObject> LivesLocator() const { return _livesLocator; }
  Ref<SceneObject> CurrencyLocator() const { return _currencyLocator; }
  Ref<SceneObject> PlayLocator() const { return _playLocator; }
  Ref<SceneObject> CoinsOnlyLocator() const;
  Ref<SceneObject> SettingsLocator() const { return SettingsButton(); }

 protected:
  void OnActivated() override;

 private:
  template <class Event>
  void OnPlayerChanged(const Event&) {
    UpdateHUD();
  }
  /// The first levels begin without a popup.
  void FTUELoadBoardScene(int levelId);

  void UpdateCounters();
  void ShowCoins(int coins);

  Ref<MapLivesPanel> _livesCounter;
  Ref<Text> _hardCurrencyAmount, _coinsOnlyCounter, _energyAmount;
  Ref<Image> _coinHUDSheen;
  Ref<SceneObject> _livesLocator, _currencyLocator, _playLocator;
  int _lastUpdatedCurrencyHUD = 0;
  bool _enableInventoryUpdates = true;

  Ref<Text> _levelNumberText;
  Ref<Button> _playButton, _settingsButton;
  Ref<Animator> _noticesAnimator;
  Ref<NoticesController> _noticesController;
  Ref<HudEventPlacementManager> _hudPlacementManager;
};
