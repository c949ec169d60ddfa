#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Scripts/UI/Scrim/TopBarSleep.h"

class HudEventPlacementManager;
class Image;
class MapLivesPanel;
class Particles;
class PlayButton;
class Text;
struct AuthEvent;
struct CakeDecoratorEventUpdate;
struct EndOfContentReachedEvent;
struct LeagueEventUpdate;
struct NewMailHUDEvent;
struct PlayerDataLoadedEvent;
struct PlayerInventoryUpdatedEvent;
struct PopupEvent;
struct StartupCompleteEvent;
struct TeamMessageUpdateEvent;
struct UIOrientationChangedEvent;

/// Shows or hides the arrow at the play button.
struct TogglePlayButtonArrowEvent : GameEvent {
  bool Enable = false;
};

/// The head-up display of the world map: what the player has, the way into the next level, and
/// buttons for everything else.
class MapHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _topLeftHUDGroup, _topRightHUDGroup, _questButton, _playButton,
         _playButtonFace, _playButtonGameItem, _playButtonGameItemFX, _livesButton,
         _suggestOrderButton, _livesCounter, _currencyButton, _hardCurrencyAmount,
         _coinsOnlyCounter, _coinHUDSheen, _starsButton, _settingsButton, _guildButton,
         _worldMapButton, _cakeIconOnWorldMapButton, _energyAmount, _topHUDAnimator,
         _noticesAnimator, _bottomHUDAnimator, _newQuestAnimator, _newGuildAnimator,
         _newEvtManagerAnimator, _newPowerUpsAnimator, _livesLocator, _currencyLocator,
         _starLocator, _playLocator, _cupcakeLocator, _noticesController, _eventManager, _powerUps,
         _hudPlacementManager, _playBtnArrow, _taskBtnArrow, _playBtnArrowPivot)
  METHODS(OnPlayButton, OnQuestPanelButton, OnGuildsManagerButton, OnEventManagerButton,
          OnPowerUpsButton, OnMapButton, OnSettingsButton, OnCurrencyClicked, OnStarPanelClicked,
          OnLifePanelClicked)

 public:
  void UpdateHUD(bool updateBadges = false);
  void RefreshGuildButton();
  /// Shown once there is another place to go to.
  void RefreshMapButton(bool forceEnable);

  // The way into the next level (MapHUDPlay.cpp)

  void OnPlayButton();
  void RefreshPlayButton();
  /// Shows on the play button an item that the player gets for playing. An empty key hides it.
  void SetPlayButtonGameItem(const std::string& itemKey);

  // What the other buttons open (MapHUDButtons.cpp)

  void OnQuestPanelButton();
  void OnGuildsManagerButton();
  void OnEventManagerButton();
  void OnPowerUpsButton();
  void OnMapButton();
  void OnSettingsButton();
  void OnCurrencyClicked();
  void OnStarPanelClicked();
  void OnLifePanelClicked();
  void EnableInteractables(bool enabled);
  void SetTopBarButtonsInteractable(bool isInteractable);
  void EnableTopBarButtons() { SetTopBarButtonsInteractable(true); }

  // Showing and hiding

  void ShowMapHUDUI(bool enabled);
  void ShowTopUI(bool enabled, bool isInteractable);
  void ShowBottomUI(bool enabled);
  void ShowNoticesUI(bool enabled);
  bool TopUIVisible() const;
  /// Lifts parts of the top bar above the scrim, or puts them back. `objectToAttachTo` is an object
  /// whose layer they get.
  void ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo = nullptr);
  void ScrimStarsButton(bool scrim, bool isInteractable,
                        const Ref<SceneObject>& objectToAttachTo = nullptr);
  void ClearAllNotices() { _noticesController->ClearAllNotices(); }
  template <class T>
  Ref<T> GetNotice() const {
    return _noticesController->GetNotice<T>();
  }

  // Badges for what is new, and arrows for new players (MapHUDHints.cpp)

  /// Never switches a badge off.
  void RefreshBadges();
  void UpdateNewTaskIcon(bool active);
  void UpdateNewGuildIcon(bool active);
  void UpdateNewEventManagerIcon();
  /// A quest has unlocked these.
  void NotifyNewQuests(const std::vector<std::string>& unlockedQuests);
  void RefreshFTUEArrows();
  void RefreshPlayButtonArrow(bool enable);

  // The counters, which can lag behind the balances while rewards fly (MapHUDCounters.cpp)

  void EnableInventoryUpdates(bool state) { _enableInventoryUpdates = state; }
  /// Shows the balance without these coins, which have been paid but still fly in. False, without a
  /// change, if the counters are already waiting.
  bool WaitForCoins(int amount);
  /// Shows the real balances, and follows them again.
  void StopWaitingForRewards();
  void AddCurrencyToHUD(int amount);
  void SubtractCurrencyFromHUD(int amount) { ShowCoins(_lastUpdatedCurrencyHUD - amount); }
  void AddStarsToHUD(int amount) { ShowStars(_lastUpdatedStarsHUD + amount); }
  void UpdateStars();
  void SheenCoinHUD();
  /// A coin counter that stands in while the top bar is away.
  void ShowCoinsOnlyCounter(bool addToScrim);
  void HideCoinsOnlyCounter(float delay, float speed);

  // Parts that others point at, lift or fly to

  const Ref<Button>& QuestButton() const { return _questButton; }
  const Ref<Button>& PlayButton() const { return _playButton; }
  const Ref<Button>& GuildButton() const { return _guildButton; }
  const Ref<Button>& WorldMapButton() const { return _worldMapButton; }
  Ref<SceneObject> SettingsButton() const { return _settingsButton->Object(); }
  const Ref<MapLivesPanel>& LivesCounter() const { return _livesCounter; }
  const Ref<Text>& EnergyAmount() const { return _energyAmount; }
  const Ref<SceneObject>& EventManager() const { return _eventManager; }
  Ref<SceneObject> CoinsOnlyLocator() const;
  Ref<SceneObject> LivesLocator() const { return _livesLocator; }
  Ref<SceneObject> CurrencyLocator() const { return _currencyLocator; }
  Ref<SceneObject> StarLocator() const { return _starLocator; }
  Ref<SceneObject> PlayLocator() const { return _playLocator; }
  Ref<SceneObject> CupcakeLocator() const { return _cupcakeLocator; }
  Ref<SceneObject> SettingsLocator() const { return SettingsButton(); }

 protected:
  void OnActivated() override;
  void OnDeactivated() override { SetPlayButtonGameItem(""); }

 private:
  void RefreshEventManager();
  bool CanShowCakeDecoratorIcon() const;
  void RefreshCakeDecoratorElements();
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event) { UpdateHUD(true); }
  void OnStartupComplete(const StartupCompleteEvent& event) { UpdateHUD(true); }
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent& event) { UpdateCounters(); }
  void OnLeagueUpdate(const LeagueEventUpdate& event) { RefreshPlayButton(); }
  void OnCakeUpdate(const CakeDecoratorEventUpdate& event) { RefreshCakeDecoratorElements(); }
  void OnAuthEvent(const AuthEvent& event);

  Task<> EnterFirstLevel(int levelId);
  /// The first levels begin without a popup.
  void FTUELoadBoardScene(int levelId);
  void ReachedEndOfContent(const EndOfContentReachedEvent& event);

  void Scrim(const Ref<SceneObject>& part, bool scrim, bool isInteractable,
             const Ref<SceneObject>& objectToAttachTo);
  void ShowTopBarButtons();

  void OnNewMailItems(const NewMailHUDEvent& event);
  void OnTeamMessageUpdated(const TeamMessageUpdateEvent& event);
  void OnToggleArrow(const TogglePlayButtonArrowEvent& event) {
    RefreshPlayButtonArrow(event.Enable);
  }
  void OnPopupEvent(const PopupEvent& event);
  /// Lays the arrow on its side next to many notices.
  void TurnPlayButtonArrow();
  void OnTurned(const UIOrientationChangedEvent& event) { TurnPlayButtonArrow(); }
  void HideArrows();
  Task<> ShowArrows();

  void UpdateCounters();
  void ShowCoins(int coins);
  void ShowStars(int stars);

  Ref<SceneObject> _topLeftHUDGroup, _topRightHUDGroup;
  Ref<Animator> _topHUDAnimator, _noticesAnimator, _bottomHUDAnimator;

  Ref<Button> _questButton, _playButton, _livesButton, _suggestOrderButton, _currencyButton,
      _starsButton, _settingsButton, _guildButton, _worldMapButton;
  Ref<SceneObject> _eventManager, _powerUps;  // two more buttons
  Ref<SceneObject> _cakeIconOnWorldMapButton;
  bool _cakeDecoratorIconClicked = false;
  bool _areButtonsHeld = false;
  TopBarSleep _topBar;

  Ref<::PlayButton> _playButtonFace;
  Ref<Image> _playButtonGameItem;
  std::vector<Ref<Particles>> _playButtonGameItemFX;

  Ref<MapLivesPanel> _livesCounter;
  Ref<Text> _hardCurrencyAmount, _coinsOnlyCounter, _energyAmount;
  Ref<Image> _coinHUDSheen;
  int _lastUpdatedCurrencyHUD = 0, _lastUpdatedStarsHUD = 0;
  bool _enableInventoryUpdates = true;
  Ref<SceneObject> _livesLocator, _currencyLocator, _starLocator, _playLocator, _cupcakeLocator;

  Ref<NoticesController> _noticesController;
  Ref<HudEventPlacementManager> _hudPlacementManager;

  Ref<Animator> _newQuestAnimator, _newGuildAnimator, _newEvtManagerAnimator, _newPowerUpsAnimator;
  Ref<SceneObject> _playBtnArrow, _taskBtnArrow, _playBtnArrowPivot;
};
