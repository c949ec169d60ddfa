#include "Scripts/Store/Shop/OfferCountdown.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(OfferCountdown)

namespace {

constexpr int LastChanceSeconds = 15;
constexpr double UpdateSeconds = 0.5;
constexpr Color White{1, 1, 1, 1}, Grey{0.8f, 0.82f, 0.88f, 1};

}  // namespace

void OfferCountdown::Init(Offer offer) {
  _offer = std::move(offer);
  if (!_offer.IsOn) _offer.IsOn = [left = _offer.TimeLeft] { return left().milliseconds > 0; };
  _counting.Stop();
  _counting = StartRoutine(&OfferCountdown::Count);
}

Task<> OfferCountdown::Count() {
  for (int seconds = LastChanceSeconds; _offer.IsOn() || IsInLastChance();) {
    if (IsInLastChance()) {
      if (seconds == LastChanceSeconds) ShowLastChance();
      ShowLastSeconds(seconds);
      if (seconds-- == 0) co_return;  // the offer stays open
      co_await Seconds(1);
    } else {
      if (_timeLeft) {
        _timeLeft->SetText(PlayerClockManager::FormatTimeRemaining(
            PlayerClockManager::FormatTimeType::SALEPOPUP, _offer.TimeLeft()));
      }
      co_await Seconds(UpdateSeconds);
    }
  }
  if (_timeLeft) _timeLeft->SetText(LanguageManager::GetLocalizedText("Ended"));
  if (auto onEnded = _offer.OnEnded) onEnded();
}

void OfferCountdown::ShowLastChance() {
  if (!_lastChanceRibbon) return;
  _lastChanceRibbon->SetActive(true);
  Motions::ScaleTo(_lastChanceRibbon, {1, 1, 1}, 1.5f)
      .From(Vector3{0.25f, 0.25f, 1})
      .Ease(Easing::OutElastic)
      .Delay(0.25f);
  if (_lastChanceTimer) _lastChanceTimer->Object()->SetActive(true);
  if (_timeLeft) _timeLeft->Object()->SetActive(false);
}

void OfferCountdown::ShowLastSeconds(int seconds) {
  if (!_lastChanceTimer) return;
  _lastChanceTimer->SetText(ToText(seconds) + LanguageManager::GetLocalizedText("Second_sec"));
  Ref<SceneObject> number = _lastChanceTimer->Object();
  Motions::StopAllOf(number);
  _lastChanceTimer->SetColor(White);
  Motions::ColorTo(number, Grey, 1).Ease(Easing::OutQuart);
  Motions::ScaleTo(number, {1.5f, 1.5f, 1}, 0.25f).Ease(Easing::OutBack).OnEnd([number] {
    Motions::ScaleTo(number, {1, 1, 1}, 0.75f).Ease(Easing::OutQuart);
  });
}
