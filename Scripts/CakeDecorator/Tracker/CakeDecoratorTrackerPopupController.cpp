#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorToolTipAddon.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerComponent.h"
#include "Scripts/CakeDecorator/Widgets/CakeDecoratorEventNotice.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(CakeDecoratorTrackerPopupController)

namespace {

void PlayClick() { AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK); }

/// Keeps the player's sugar visible beside the popup.
void LiftSugarCounter(bool lift) {
  Ref<MapHUD> display = UIManager::Instance()->MapHUD();
  if (auto notice = display ? display->GetNotice<CakeDecoratorEventNotice>() : nullptr)
    notice->ScrimAlternativeCurrencyCounter(lift, nullptr);
}

float Progress(int dessertIndex, int doneLayers, int layers) {
  return static_cast<float>(dessertIndex) +
         static_cast<float>(doneLayers) / static_cast<float>(std::max(layers, 1));
}

}  // namespace

bool CakeDecoratorTrackerPopupController::AllCakesCompleted() const {
  return !Cakes().CurrentEpisodeIsUnlocked() || Cakes().CurrentEpisodeIsExpired();
}

void CakeDecoratorTrackerPopupController::Init() {
  PopupController::Init();
  Cakes().EnsureNotFTUECake();
  _allCakesCompletedFrame->SetActive(AllCakesCompleted());
  _tracker->Object()->SetActive(!AllCakesCompleted());
  if (AllCakesCompleted())
    _allCakesCompletedMessage->SetText(Localize("CakeDecorator_Redecorate_Message"));
  else
    ShowTrack();
}

/// Still shows a cake that was just finished.
void CakeDecoratorTrackerPopupController::ShowTrack() {
  int cake = Cakes().DessertIndex(), layers = Cakes().CurrentDessertLayersCount();
  int done = Cakes().LayerIndex(), shown = done;
  if (Cakes().JustCompletedDessertIndex() >= 0 && cake > 0) {
    --cake;
    shown = layers = Cakes().LayerCountForDessert(cake, Cakes().EpisodeIndex());
    done = layers - 1;
  }
  _tracker->Init(Progress(cake, done, layers));
  ShowMessage(shown, layers, cake);
  for (const Ref<SceneObject>& button : _dessertButtons)
    RegisterInteractableElement(button->Get<Button>());
}

void CakeDecoratorTrackerPopupController::ShowMessage(int doneLayers, int layers,
                                                      int dessertIndex) {
  _message->SetText(
      Localize("CakeDecorator_Message", doneLayers, layers,
               CakeDecoratorEventManager::GetDessertName({Cakes().EpisodeIndex(), dessertIndex})));
}

void CakeDecoratorTrackerPopupController::TransitionIn(PopupAnimationState) {
  PopupController::TransitionIn(PopupAnimationState::Enter);
  LiftSugarCounter(true);
}

void CakeDecoratorTrackerPopupController::OnCancel() {
  LiftSugarCounter(false);
  PopupController::OnCancel();
}

void CakeDecoratorTrackerPopupController::StateBehaviorOnEnter(const std::string& state,
                                                               Animator&) {
  if (state == "Idle" && Cakes().JustCompletedDessertIndex() >= 0 && !AllCakesCompleted())
    UnlockNextCake();
}

void CakeDecoratorTrackerPopupController::UnlockNextCake() {
  SetInteractablesEnabled(false);
  int cake = Cakes().DessertIndex(), done = Cakes().LayerIndex();
  int layers = Cakes().CurrentDessertLayersCount();
  _tracker->PlayUnlockAnimations(Progress(cake, done, layers), Bind([=, this] {
                                   SetInteractablesEnabled(true);
                                   Cakes().SetJustCompletedDessertIndex(-1);
                                   ShowMessage(done, layers, cake);
                                 }));
}

// The ways into the kitchen.

void CakeDecoratorTrackerPopupController::OnContinue() {
  if (AllCakesCompleted()) return VisitCollection(-1);
  SetInteractablesEnabled(false);
  Cakes().VisitCurrentCake(Bind([this] { OnCancel(); }));
}

/// The transition to the kitchen closes this popup.
void CakeDecoratorTrackerPopupController::VisitCollection(int dessertIndex) {
  SetInteractablesEnabled(false);
  Cakes().VisitCollection(dessertIndex);
}

void CakeDecoratorTrackerPopupController::OnCakeButtonClicked(int dessertIndex) {
  PlayClick();
  if (dessertIndex < Cakes().DessertIndex()) return VisitCollection(dessertIndex);
  if (dessertIndex > Cakes().DessertIndex()) return;
  CakeDecoratorToolTipAddon::ShowPrizeOf({Cakes().EpisodeIndex(), dessertIndex}, _tooltipTemplate,
                                         _dessertButtons[dessertIndex]->Get<Rectangle>());
}

void CakeDecoratorTrackerPopupController::OnFinalPrizeBoxClicked() {
  PlayClick();
  CakeDecoratorToolTipAddon::ShowFinalPrize(_finalTooltipTemplate,
                                            _finalPrizeBox->Get<Rectangle>());
}

void CakeDecoratorTrackerPopupController::OnInfoClick() {
  PlayClick();
  CakeDecoratorRulesPopupController::Open();
}
