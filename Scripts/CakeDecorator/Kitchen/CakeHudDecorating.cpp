#include "Engine/Animation/Animator.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/CakeDecorator/CakeDecoratorCommands.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Kitchen/CakeChoices.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/CakeDecorator/Kitchen/CakePayment.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorCakeFinishedPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorNotEnoughAlternativeCurrencyPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakePrize.h"
#include "Scripts/Map/Scenery/MapAnimator.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

// From the decorate button to the finished cake and its prize.

constexpr double SecondsToReadPrice = 0.5;

/// A finished layer can get another pattern.
void CakeDecoratorEventHud::OnLayerClick(const CakeDecoratorLayerClick& event) {
  bool isBusy = _animator->GetBool("Paying") || _animator->GetBool("Decorating");
  if (_collectionMode || isBusy || FTUEManager::Instance()->FtueObjectsExist()) return;
  if (SceneCakeIsTheLatestAvailable() && event.LayerIndex >= CurrentDecoratingLayerIndex()) return;
  MapAnimator::Bounce(event.PropObject, 0.15f, 0.9f, 1, true);
  _reDecorate = event.LayerIndex;
  SetDecoratingState(true);
}

void CakeDecoratorEventHud::OnDecorateButtonClicked() {
  if (_collectionMode) return LeaveCollection();
  if (_animator->GetBool("Paying")) return;
  _decorateButtonClicked();
  if (Cakes().AltCurrencyCount() >= Cakes().CurrentLayerCost()) return PayForLayer();
  using NotEnough = CakeDecoratorNotEnoughAlternativeCurrencyPopupController;
  ShowPopup<NotEnough>();
}

void CakeDecoratorEventHud::PayForLayer() {
  _animator->SetBool("Paying", true);
  AudioManager::TryPlaySound(AudioIdentifier::TURN_IN_TREAT_CUBES);
  _payment->Pay(Cakes().CurrentLayerCost(), Cakes().AltCurrencyCount(), _currencyLocator,
                _altCurrencyAmount, BindActive([this] {
                  _animator->SetBool("Paying", false);
                  SetDecoratingState(true);
                }));
}

void CakeDecoratorEventHud::OnChoiceSelect(int selectionIndex) {
  _choices->SetChoiceIndex(selectionIndex);
  if (selectionIndex < 0) return;
  TellState();
  Events::Raise(CakeDecoratorLayerUpdate{.LayerIndex = CurrentDecoratingLayerIndex(),
                                         .ChoiceIndex = selectionIndex});
  _choices->ShowTooltip(_sceneCake, CurrentDecoratingLayerIndex(), PatternsHavePrices());
  RefreshHint();
}

void CakeDecoratorEventHud::OnAcceptChoiceButtonClick() {
  if (_choices->ChoiceIndex() < 0) return;
  // Shows the price again, before it is paid, if a popup or another bubble has hidden it.
  if (PatternsHavePrices() && !_choices->HasTooltip()) {
    _priceIsBackSince = Clock::Unscaled();
    return OnChoiceSelect(_choices->ChoiceIndex());
  }
  // The second of two quick taps pays nothing, because nobody can have read the price yet.
  if (Clock::Unscaled() - _priceIsBackSince < SecondsToReadPrice) return;
  _decoratingLatestAvailableCake = SceneCakeIsTheLatestAvailable();
  _choices->SetInteractable(false);
  int layer = CurrentDecoratingLayerIndex();
  bool isRedecorating = _reDecorate >= 0;
  Events::Raise(CakeDecoratorChoiceAccept{.LayerIndex = layer, .Redecorating = isRedecorating});
  _choices->CloseTooltip();
  Cakes().ApplyNextLayerDecoration(_choices->ChoiceIndex(), layer, _sceneCake,
                                   Bind([this](bool success) { OnNextLayerApplied(success); }),
                                   isRedecorating);
}

void CakeDecoratorEventHud::OnNextLayerApplied(bool success) {
  if (!success) return _choices->SetInteractable(true);
  _choices->SetChoiceIndex(-1);
  _reDecorate = -1;
  bool isFinished = DessertEnded() && _decoratingLatestAvailableCake;
  SetDecoratingState(IsFTUECake() && !isFinished);
  if (isFinished)
    CelebrateFinishedCake();
  else
    AudioManager::TryPlaySound(AudioIdentifier::SALE_IMAGE_REVEAL);
}

// The finished cake. Its prize is paid before it is shown.

void CakeDecoratorEventHud::CelebrateFinishedCake() {
  RewardMap prize = Cakes().ApplyRewardForFinishedDessert();
  if (AudioManager::Exists())
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::CAKE_DECORATOR_PROP_COMPLETE);
  _animator->SetBool("CakeCompleted", true);
  UIManager::Instance()->OpenPopup<CakeDecoratorCakeFinishedPopupController>(
      Bind([this, prize](const Ref<CakeDecoratorCakeFinishedPopupController>& popup) {
        if (!popup) return ShowPrize(prize);
        popup->Init(Bind([this, prize] { ShowPrize(prize); }));
        Events::Raise(CakeDecoratorDessertFinished{.DessertIndex = _sceneCake.DessertIndex});
      }),
      {.doNotUseScrimLayer = true});
}

void CakeDecoratorEventHud::ShowPrize(const RewardMap& prize) {
  if (prize.empty()) return LeaveFinishedCake();
  _animator->SetBool("CakeCompletedRewards", true);
  ShowCakePrize(prize, Cakes().GetDessertName(_sceneCake), Bind([this] { LeaveFinishedCake(); }));
}

void CakeDecoratorEventHud::LeaveFinishedCake() {
  if (IsFTUECake())
    return ExitScene(&CakeDecoratorEventManager::FTUECakeFinished, TransitionType::Flashback);
  ExitScene(
      [] {
        if (Cakes().EnoughCurrencyToCompleteWholeCurrentDessert() ||
            Cakes().JustCompletedDessertIndex() >= 0)
          CommandQueue::Instance().AddCommand(
              Make<OpenCakeDecoratorTrackerPopupControllerCommand>(), false,
              CommandQueue::ExclusivityType::KeepNewOnly);
      },
      TransitionType::Casual);
}
