#include "Scripts/LevelFlow/OutOfMoves/ExtraMovesFTUEPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LevelFlow/Rewards/CoinShares.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Tweens/TweenController.h"

REGISTER(ExtraMovesFTUEPopupController)

constexpr float DialogFadeSeconds = 0.25f;

void ExtraMovesFTUEPopupController::Init() {
  Events::AddListener(this, &ExtraMovesFTUEPopupController::OnCloseEvent);
  _offer = UIManager::Instance()->GetActivePopup<PreFailPopupController>();
  character = CharacterManager::GetCharacter2DPortrait(Characters::Diz);
  Refresh(false);
  PopupController::Init();
}

void ExtraMovesFTUEPopupController::Refresh(bool fadeCharacter) {
  std::size_t last = _dialogString.size() - 1, step = std::min(_currentStep, last);
  Motions::FadeTo(_dialogCanvasGroup->Object(), 1, DialogFadeSeconds);
  std::string key = Format(_dialogString.at(step), _offer ? _offer->TutorialRun() : 1);
  _text->SetText(Localize(key, Constants::MovesPerContinue));
  _nextDialogArrow->SetActive(step < last);
  Asset<Sprite> portrait = character.GetSprite(_emotes.at(step));
  if (fadeCharacter) return SetCharacterImage(portrait);
  _characterImage->SetSprite(portrait);
  _characterImage->SetNativeSize();
}

void ExtraMovesFTUEPopupController::SetCharacterImage(const Asset<Sprite>& characterSprite) {
  auto blend = [this](float share) {
    _characterImage->SetAlpha(1 - share);
    _altCharacterImage->SetAlpha(share);
  };
  _crossFade.Stop(true);
  _altCharacterImage->SetSprite(characterSprite);
  _altCharacterImage->SetNativeSize();
  _crossFade = Motions::Number(Object(), 0, 1, 1 / _characterFadeSpeed, blend).OnEnd([this, blend] {
    _characterImage->SetSprite(_altCharacterImage->GetSprite());
    _characterImage->SetNativeSize();
    blend(0);
  });
}

void ExtraMovesFTUEPopupController::OnButtonPressed() {
  _mainButton->SetHeld(true);
  ++_currentStep;
  TweenCoins();
  Motions::StopAllOf(_dialogCanvasGroup->Object());
  Motions::FadeTo(_dialogCanvasGroup->Object(), 0, DialogFadeSeconds);
}

void ExtraMovesFTUEPopupController::TweenCoins() {
  SetCharacterImage(character.GetSprite(CharacterEmote::Excited));
  StartRoutine(&ExtraMovesFTUEPopupController::DoTweenCoins);
}

Task<> ExtraMovesFTUEPopupController::DoTweenCoins() {
  constexpr int Coins = 10;
  std::vector<int> shares = CoinShares(PreFailManager::Instance().GetPlayOnBaseCost(), Coins);
  shares.resize(Coins);  // a price of 0 has none
  AudioManager::Instance()->PlaySound(AudioIdentifier::COIN_COLLECTION_1);
  for (int i = 0; i < Coins; ++i) {
    ThrowCoin(Bind([this, share = shares[i], isLast = i == Coins - 1] {
      if (_offer) _offer->AddToCurrencyUI(share);
      if (isLast) OnTweenFinished();
    }));
    co_await Delay(0.2);
  }
}

/// The coin is a child of this popup, and so above the scrim and destroyed with the popup.
void ExtraMovesFTUEPopupController::ThrowCoin(std::function<void()> onLanded) {
  Ref<SceneObject> coin = Templates::Make(_coinTweenTemplate, Object());
  Ref<Tween::TweenController> flight = coin ? coin->Get<Tween::TweenController>() : nullptr;
  if (!flight) return onLanded();
  if (_offer) _pathEnd->SetPosition(_offer->GetCoinCounter()->Position());  // the screen may turn
  coin->SetPosition(_coinToHUDPath->Start());
  float turn = RandomNumberManager::Instance().GenerateFloat(false) <= 0.5f ? -1 : 1;
  flight->OverrideMoveTarget(_coinToHUDPath, nullptr, {}, "EnterHUD");
  flight->OverrideRotateTarget(nullptr, {0, 0, turn * Constants::CoinRotationTargetAngle},
                               "EnterHUD");
  flight->Play("EnterHUD", true, {}, std::move(onLanded));
}

void ExtraMovesFTUEPopupController::OnTweenFinished() {
  _mainButton->Object()->SetActive(false);
  Refresh(true);
  Events::Raise(AnimationTriggerEvent());
}

void ExtraMovesFTUEPopupController::OnCloseEvent(const PopupEvent& event) {
  if (event.Type == PopupEvent::EventType::ClosePopup && event.PopupController == _offer)
    OnCancel();
}
