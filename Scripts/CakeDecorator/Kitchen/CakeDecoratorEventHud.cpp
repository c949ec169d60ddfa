#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Collection/CakeDecoratorNavigationMenu.h"
#include "Scripts/CakeDecorator/Kitchen/CakeChoices.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorProgressBar.h"
#include "Scripts/CakeDecorator/Kitchen/CakePayment.h"
#include "Scripts/CakeDecorator/Kitchen/CakePicture.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/PlayButton.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// The display's state, and how it is shown.

REGISTER(CakeDecoratorEventHud)

namespace {

constexpr int LayersWithOwnText = 5;

}  // namespace

void CakeDecoratorEventHud::OnActivated() {
  Events::AddListenerWhileActive(this, &CakeDecoratorEventHud::OnPlayerDataLoaded);
  Events::AddListenerWhileActive(this, &CakeDecoratorEventHud::OnCakeUpdate);
  Events::AddListenerWhileActive(this, &CakeDecoratorEventHud::OnLayerClick);
  Events::AddListenerWhileActive(this, &CakeDecoratorEventHud::OnInventoryUpdated);
  _reDecorate = -1;
  _choices->SetChoiceIndex(-1);
  _shownPictures = Cakes().AssetBundle();
  _sceneCake = Cakes().LastValidDessert();
  _collectionMode = Cakes().CakeCollectionMode;
  if (_collectionMode && Cakes().CakeCollectionModeRequestedIndex >= 0)
    _sceneCake.DessertIndex = Cakes().CakeCollectionModeRequestedIndex;

  // After a level, the scene may still show a cake that was redecorated.
  OnNavMenuClick(_sceneCake);

  _animator->ResetParameters();
  _animator->SetBool("Collection", _collectionMode);
  _animator->SetBool("Redecorating", !_collectionMode && DessertEnded());
  _animator->SetBool("Introduction", IsFTUECake() && !DessertEnded());
  SetDecoratingState(IsFTUECake() && !Cakes().EventCompleted());
  _progressBar->Init(Cakes().LastValidLayerIndex(), Cakes().CurrentDessertLayersCount());
  _navigationMenu->Init();
  _navigationMenu->OnClick = [this](const DessertReference& cake) { return OnNavMenuClick(cake); };
  if (_playAndBackButtonsAreHiddenForFtue) ChangeVisibilityOfPlayAndBackButtonsForFtue();
  Events::Raise(CakeDecoratorLoadEvent());
  ShowCurrency();
  ShowCoins();
}

void CakeDecoratorEventHud::OnDeactivated() {
  _navigationMenu->OnClick = nullptr;
  _choices->CloseTooltip();
}

// The state.

void CakeDecoratorEventHud::SetDecoratingState(bool isDecorating) {
  _decoratingState = isDecorating;
  Log::Message(Format("[WP-27911] Decorating: {0}, cake {1} of episode {2}, finished: {3}",
                      isDecorating, _sceneCake.DessertIndex, _sceneCake.EpisodeIndex,
                      DessertEnded()));
  TellState();
  _animator->SetBool("Decorating", isDecorating);
  UpdateHUD();
}

void CakeDecoratorEventHud::TellState() const {
  Events::Raise(CakeDecoratorChangeState{.IsDecorating = _decoratingState,
                                         .CurrentChoiceIndex = _choices->ChoiceIndex(),
                                         .CurrentDecoratingLayer = CurrentDecoratingLayerIndex()});
}

int CakeDecoratorEventHud::CurrentDecoratingLayerIndex() const {
  return _reDecorate >= 0 ? _reDecorate : Cakes().LayerIndex();
}

bool CakeDecoratorEventHud::SceneCakeIsTheLatestAvailable() const {
  return _sceneCake.EpisodeIndex == Cakes().EpisodeIndex() &&
         _sceneCake.DessertIndex == Cakes().DessertIndex();
}

bool CakeDecoratorEventHud::DessertEnded() const {
  return _sceneCake.EpisodeIndex < Cakes().EpisodeIndex() ||
         _sceneCake.DessertIndex < Cakes().DessertIndex();
}

// The refresh.

void CakeDecoratorEventHud::UpdateHUD() {
  if (_collectionMode) return;
  _playButton->Refresh("RefreshPlayButton threw an error: {0}");
  if (!_decoratingState) ShowCurrency();
  RefreshDecoratingState();
  _progressBar->UpdateProgress(
      DessertEnded()
          ? Cakes().LayerCountForDessert(_sceneCake.DessertIndex, _sceneCake.EpisodeIndex)
          : Cakes().LastValidLayerIndex());
}

void CakeDecoratorEventHud::RefreshDecoratingState() {
  RefreshHint();
  bool canChoose = _decoratingState && !(IsFTUECake() && DessertEnded());
  _choices->SetInteractable(canChoose);
  if (canChoose) _choices->ShowPatternsOf(_sceneCake, CurrentDecoratingLayerIndex());
  if (_decoratingState || DessertEnded()) return;
  _altCurrencyCost->SetText(ToText(Cakes().CurrentLayerCost()));
  bool hasOwnText = Cakes().CurrentDessertLayersCount() <= LayersWithOwnText;
  _decorateText->SetText(Localize("CakeDecorator_Decorate_Layer_Text_" +
                                  (hasOwnText ? ToText(Cakes().LayerIndex()) : "X")));
}

void CakeDecoratorEventHud::OnCakeUpdate(const CakeDecoratorEventUpdate&) {
  ShowCurrency();
  if (_shownPictures.lock() != Cakes().AssetBundle()) ShowArrivedPictures();
}

/// Cakes may arrive while the kitchen is open: the first on a new device, or a new episode's.
void CakeDecoratorEventHud::ShowArrivedPictures() {
  _shownPictures = Cakes().AssetBundle();
  OnNavMenuClick(_sceneCake);
  _navigationMenu->ShowIcons();
  if (!_decoratingState) return;
  _choices->ShowPatternsOf(_sceneCake, CurrentDecoratingLayerIndex());
  if (_choices->ChoiceIndex() < 0) return TellState();
  OnChoiceSelect(_choices->ChoiceIndex());
}

void CakeDecoratorEventHud::RefreshHint() {
  bool isWanted = IsFTUECake() && !DessertEnded() && _choices->ChoiceIndex() < 0;
  _ftueMessage->Object()->Parent()->SetActive(isWanted);
  _ftueMessage->SetText(Localize(Cakes().LayerIndex() == 0 ? "CakeDecorator_Decorate_Layer_FTUE"
                                                           : "CakeDecorator_Decorate_Layer2_FTUE"));
}

void CakeDecoratorEventHud::ShowCurrency() {
  _altCurrencyAmount->SetText(ToText(Cakes().AltCurrencyCount()));
}

void CakeDecoratorEventHud::ShowCoins() {
  for (const Ref<Text>& label : _hardCurrencyAmount)
    label->SetText(ToText(ThePlayer().HardCurrencyBalance()));
}

// What all displays of events do.

void CakeDecoratorEventHud::ShowTopUI(bool enabled, bool) {
  _topHUDAnimator->SetBool("active", enabled);
}

void CakeDecoratorEventHud::ShowBottomUI(bool enabled) {
  _bottomHUDAnimator->SetBool("active", enabled);
}

void CakeDecoratorEventHud::ShowEventHUDUI(bool enabled) {
  ShowBottomUI(enabled);
  ShowTopUI(enabled, true);
}

void CakeDecoratorEventHud::ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool) {
  ScrimController::Instance()->SetLifted(leftGroup && rightGroup ? _topHUDAnimator->Object()
                                         : leftGroup             ? _topLeftHUDGroup
                                                                 : _topRightHUDGroup,
                                         scrim);
}

void CakeDecoratorEventHud::ScrimTopBarForStore(bool scrim) {
  if (scrim) {
    ShowCoins();
    _topLeftHUDGroupForStore->SetActive(true);
  }
  ScrimController::Instance()->SetLifted(_topLeftHUDGroupForStore, scrim);
  if (!scrim) _topLeftHUDGroupForStore->SetActive(false);
}
