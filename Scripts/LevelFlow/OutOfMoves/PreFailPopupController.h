#pragma once

#include <optional>

#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Framework/PopupController.h"

class AdOfferPanel;
class BoardSessionManager;
class ContinueOfferView;
class LostItemsBubble;
class Particles;
class Text;
struct AdsManagerUpdateEvent;

/// Opens when the moves have run out. The player buys more, watches an advertisement for them, or
/// gives up. Also warns a player who wants to quit of what that would lose in the events.
class PreFailPopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _root, _header, _goalLayoutOutOfCoins, _offer, _bubble, _adOffer,
         _currencyAmountText, _currencyBalanceTexts, _playOnButton, _playOnSheen, _playOnFree,
         _playOnBonusesLayout, _giveUpButton, _giveUpXButton, _keepPlayingButton, _viewBoardButton,
         _viewBoardButtonTxt, _viewBoardScrim, _characters, _diz, _vez, _smokeFx)
  METHODS(OnPressPlayOn, OnPressGiveUp, OnTapToViewBoard, OnContinue, OnQuitFromPause)

 public:
  // What the popup shows (PreFailPopupController.cpp)

  /// If the player wants to quit (`didQuit`), `onFinishQuitting` is called instead of the loss.
  void Init(std::function<void()> onFinishQuitting, bool didQuit);
  void OnTapToViewBoard();
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

  // For the tutorial, whose coins are only for show.
  /// The tutorial runs up to three times. Counts from 1.
  int TutorialRun() const { return _tutorialRun; }
  const Ref<Button>& PlayOnButton() const { return _playOnButton; }
  const Ref<SceneObject>& PlayOnSheen() const { return _playOnSheen; }
  Ref<SceneObject> GetCoinCounter() const;
  void AddToCurrencyUI(int amount) { ShowBalance(_shownBalance + amount); }
  void RefreshCurrencyBalance();

  // What the player chooses (PreFailPopupChoices.cpp)

  void OnPressPlayOn();
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override;
  void OnWatchAds();
  /// The first press only shows what is at stake, if anything is.
  void OnPressGiveUp();
  /// Gives up at once.
  void OnCancel() override { HandleFinalizeGiveUp(); }
  void OnQuitFromPause();
  /// Returns to the level that the player wanted to quit.
  void OnContinue();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  std::vector<Ref<Control>> GetPopupInteractableElements() override;
  void HandleBackSoftButton() override;

 private:
  static BoardSessionManager& Session();

  static void ShowToolBar(bool show);
  void HoldBackCosts();
  void RefreshUi();
  void BeginTutorialIfDue();
  void ShowCharacter();
  void ShowGoals();
  void ShowPrice();
  void ShowOffer();
  void ShowGiveUpButton();
  /// False if nothing is at stake.
  bool ShowBubble();
  void ShowBalance(int coins);
  void ShowRoot(bool show);
  void ViewBoard(bool view);
  int Price() const;

  bool CanContinue() const;
  void RequestPurchaseRetryBundle();
  void OnContinueBought();
  void OnMovesPurchased(bool wasFree, int moves, const Vector3& from);
  void OnTransactionError();
  void OnAdUpdated(const AdsManagerUpdateEvent& event);
  void OnAdClosed(int moves);
  void HandleFinalizeGiveUp();
  void Close(std::function<void()> callback = {});

  Ref<CanvasGroup> _root;  // all but the parts for viewing the board
  Ref<SceneObject> _header, _goalLayoutOutOfCoins;
  Ref<ContinueOfferView> _offer;
  Ref<LostItemsBubble> _bubble;
  Ref<AdOfferPanel> _adOffer;
  Ref<Text> _currencyAmountText;
  std::vector<Ref<Text>> _currencyBalanceTexts;  // landscape, portrait
  Ref<Button> _playOnButton;
  Ref<SceneObject> _playOnSheen, _playOnFree, _playOnBonusesLayout;
  Ref<SceneObject> _giveUpButton, _giveUpXButton, _keepPlayingButton;
  Ref<SceneObject> _viewBoardButton, _viewBoardScrim;
  Ref<Text> _viewBoardButtonTxt;
  Ref<SceneObject> _characters, _vez;
  std::vector<Ref<SceneObject>> _diz;  // behind the ribbon, and on it
  Ref<Particles> _smokeFx;

  std::optional<StoreItem> _buyableItem;  // none if the continue is free or unavailable
  std::optional<OutOfCoinsSpecialDealConfig> _deal;
  bool _freeContinue = false;
  bool _boostersOffered = false;  // the bundle has rewards, so there is no advertisement
  bool _hasAdReward = false;
  bool _useFTUE = false;
  int _tutorialRun = 1;
  bool _isBubbleShown = false;
  bool _quitFromPauseShowing = false;
  std::function<void()> _finishedQuittingAction;
  int _levelId = 0, _shownBalance = 0;
  float _playOnWidth = 0;  // beside another button
  float _timeScale = 1;    // the board's
};
