#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Core/Signal.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/UI/Framework/TransitionScreen.h"

class Bundle;
class CakeChoices;
class CakeDecoratorNavigationMenu;
class CakeDecoratorProgressBar;
class CakePayment;
class CakePicture;
class PlayButton;
class Text;
struct CakeDecoratorEventUpdate;
struct CakeDecoratorLayerClick;
struct PlayerDataLoadedEvent;
struct PlayerInventoryUpdatedEvent;

/// The head-up display of the kitchen. The player pays for a layer, tries its patterns and accepts
/// one, until the cake is finished; or looks at finished cakes. The animator says what is shown in
/// each state. Stays loaded while the map is shown, and starts over each time it opens.
class CakeDecoratorEventHud : public BaseEventHUD {
  FIELDS(BaseEventHUD, _topLeftHUDGroup, _topRightHUDGroup, _topLeftHUDGroupForStore,
         _hardCurrencyAmount, _playButton, _playBtn, _exitBtn, _topHUDAnimator, _bottomHUDAnimator,
         _livesLocator, _currencyLocator, _playLocator, _altCurrencyAmount, _purchasePanel,
         _altCurrencyCost, _decorateText, _ftueMessage, _choices, _payment, _picture, _progressBar,
         _present, _prizeTooltipTemplate, _animator, _navigationMenu)
  METHODS(OnPlayButtonClicked, OnExitEventClicked, OnDecorateButtonClicked, OnInfoClick,
          OnChoiceSelect, OnAcceptChoiceButtonClick, OnPresentIconClicked, OnCurrencyButtonClicked,
          OnTakeScreenshotClick)

 public:
  using TransitionType = TransitionScreen::TransitionType;

  // The controls.
  void OnPlayButtonClicked();
  /// Goes back to the map.
  void OnExitEventClicked() { ExitScene({}, TransitionType::Casual); }
  /// In the collection, leads back to decorating.
  void OnDecorateButtonClicked();
  void OnInfoClick();
  void OnChoiceSelect(int selectionIndex);
  void OnAcceptChoiceButtonClick();
  void OnPresentIconClicked();
  void OnCurrencyButtonClicked();
  void OnTakeScreenshotClick();

  // Navigation (CakeHudWays.cpp)

  /// Waits for a scene that is loading. `onExitComplete` is called in any case.
  void ExitScene(std::function<void()> onExitComplete, TransitionType transitionType);
  /// False if the scene cannot show another cake yet.
  bool OnNavMenuClick(const DessertReference& cake);
  /// Hides the two buttons, or shows them again.
  void ChangeVisibilityOfPlayAndBackButtonsForFtue();

  // What tutorials point at and wait for.
  Signal<>& OnDecorateButtonClickedEvent() { return _decorateButtonClicked; }
  const Ref<SceneObject>& DecorateButtonObject() const { return _purchasePanel; }

  const Ref<SceneObject>& CurrencyLocator() const { return _currencyLocator; }
  Ref<SceneObject> PlayLocator() const override { return _playLocator; }
  Ref<SceneObject> LivesLocator() const override { return _livesLocator; }
  void ShowTopUI(bool enabled, bool isInteractable) override;
  void ShowBottomUI(bool enabled) override;
  void ShowEventHUDUI(bool enabled) override;
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable) override;
  /// Keeps the coins visible above the store.
  void ScrimTopBarForStore(bool scrim);
  void UpdateHUD() override;
  /// Whether a layer is paid for and being decorated.
  bool IsDecorating() const { return _decoratingState; }

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  // The state.
  void SetDecoratingState(bool isDecorating);
  void TellState() const;
  /// The layer that is redecorated, or else the player's next one.
  int CurrentDecoratingLayerIndex() const;
  bool SceneCakeIsTheLatestAvailable() const;
  bool DessertEnded() const;
  /// Other patterns of a finished cake may cost coins.
  bool PatternsHavePrices() const { return !SceneCakeIsTheLatestAvailable() && !IsFTUECake(); }
  bool IsFTUECake() const { return _sceneCake.EpisodeIndex == 0; }

  // The refresh.
  void RefreshDecoratingState();
  void RefreshHint();
  void ShowCurrency();
  void ShowCoins();
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event) { UpdateHUD(); }
  void OnCakeUpdate(const CakeDecoratorEventUpdate& event);
  void ShowArrivedPictures();
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent& event) { ShowCoins(); }

  // Decorating (CakeHudDecorating.cpp)
  void OnLayerClick(const CakeDecoratorLayerClick& event);
  void PayForLayer();
  void OnNextLayerApplied(bool success);
  void CelebrateFinishedCake();
  void ShowPrize(const RewardMap& prize);
  void LeaveFinishedCake();

  void LeaveCollection();
  static Task<> LeaveOnceLoaded(std::function<void()> onExitComplete, TransitionType type);

  Ref<SceneObject> _topLeftHUDGroup, _topRightHUDGroup, _topLeftHUDGroupForStore;
  std::vector<Ref<Text>> _hardCurrencyAmount;
  Ref<PlayButton> _playButton;
  Ref<SceneObject> _playBtn, _exitBtn;
  Ref<Animator> _topHUDAnimator, _bottomHUDAnimator;
  Ref<SceneObject> _livesLocator, _currencyLocator, _playLocator;
  Ref<Text> _altCurrencyAmount;
  Ref<SceneObject> _purchasePanel;
  Ref<Text> _altCurrencyCost, _decorateText;
  Ref<Text> _ftueMessage;  // the hint of the introduction
  Ref<CakeChoices> _choices;
  Ref<CakePayment> _payment;
  Ref<CakePicture> _picture;
  Ref<CakeDecoratorProgressBar> _progressBar;
  Ref<SceneObject> _present;
  Asset<Template> _prizeTooltipTemplate;
  Ref<Animator> _animator;
  Ref<CakeDecoratorNavigationMenu> _navigationMenu;

  Signal<> _decorateButtonClicked;
  DessertReference _sceneCake;  // the cake that the scene shows
  bool _decoratingState = false;
  bool _collectionMode = false;
  std::weak_ptr<Bundle> _shownPictures;
  int _reDecorate = -1;  // the layer that is redecorated, or -1
  bool _playAndBackButtonsAreHiddenForFtue = false;
  bool _decoratingLatestAvailableCake = false;
  double _priceIsBackSince = -1;  // when it was last shown again
};
