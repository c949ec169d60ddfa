#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventEndPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorCurrencyCounter.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakePrize.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"

REGISTER(CakeDecoratorEventEndPopupController)

namespace {

constexpr const char* MESSAGE_KEY = "CakeDecorator_EndPrompt_Copy2";
constexpr float CountSeconds = 1.5f;

void TryToLeaveScene() {
  if (CakeDecoratorEventManager::SceneIsLoaded()) CakeDecoratorEventManager::LeaveKitchen();
}

}  // namespace

void CakeDecoratorEventEndPopupController::Init() {
  PopupController::Init();
  _message->SetText(Localize(MESSAGE_KEY, Cakes().AltCurrencyCount()));
  _counter->SetCurrency(Cakes().AltCurrencyCount());
  if (_itemsDisplayAddon)
    _itemsDisplayAddon->Init(CakeDecoratorEventManager::DEFAULT_CONVERSION_BUNDLE, false);
}

void CakeDecoratorEventEndPopupController::OnContinue() {
  SetInteractablesEnabled(false);
  if (Cakes().AltCurrencyCount() < 1) return Convert();
  AudioManager::Instance()->PlaySound(AudioIdentifier::TURN_IN_TREAT_CUBES);
  _counter->TweenCurrency(0, CountSeconds, [this] { Convert(); });
}

void CakeDecoratorEventEndPopupController::HandleBackSoftButton() {
  if (IsInteractable()) OnContinue();
}

/// Nothing is lost if the popup closes before: it opens again at the next start.
void CakeDecoratorEventEndPopupController::Convert() {
  if (IsClosing()) return;
  ClosePopup();
  RewardMap prize = Cakes().ConvertAltCurrency();
  if (prize.empty()) return TryToLeaveScene();
  ShowCakePrize(prize, Localize("CakeDecorator_Event_Reward"), TryToLeaveScene);
}

void CakeDecoratorEventEndPopupController::OnInfoClick() {
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  CakeDecoratorRulesPopupController::Open();
}
