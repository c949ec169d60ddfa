#include "Scripts/UI/Framework/TransitionScreen.h"

#include "Engine/Core/Chance.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(TransitionScreen)

namespace {

constexpr double MinTransitionScreenStayTime = 1.5;

bool IsAdReady() {
  return GameManager::Exists() &&
         AdsManager::Instance().IsAdReady(AdPlacement::POSTWIN_INTERSTITIAL, true);
}

/// Two callers may wait for the same change of the cover.
std::function<void()> Both(std::function<void()> first, std::function<void()> second) {
  if (!first || !second) return first ? first : second;
  return [first = std::move(first), second = std::move(second)] {
    first();
    second();
  };
}

/// The callback may set another one.
void CallOnce(std::function<void()>& callback) {
  if (auto call = std::exchange(callback, nullptr)) call();
}

}  // namespace

void TransitionScreen::OnCreated() { Events::AddListener(this, &TransitionScreen::OnRestart); }

void TransitionScreen::ShowTransitionScreen(std::function<void()> onComplete, TransitionType type,
                                            bool showAd) {
  Log::Message(Format("ShowTransitionScreen: showAd={0} type={1}", showAd, type));
  _showAd = showAd;
  _transitionInCallback = Both(std::move(_transitionInCallback), std::move(onComplete));
  if (_phase == Phase::Covered)
    OnTransitionIn();
  else if (_phase != Phase::Covering)
    Cover(type);
}

void TransitionScreen::Cover(TransitionType type) {
  ShowHint();
  // A trigger left over would open the cover again.
  if (_phase == Phase::Off) _transitionAnimator->ResetParameters();
  _transitionAnimator->SetInt("Look", static_cast<int>(type));
  _transitionAnimator->SetTrigger(GameCanvas::Instance()->IsLandscape() ? "landscape" : "portrait");
  AudioManager::TryPlaySound(AudioIdentifier::TRANSITION_IN);
  _phase = Phase::Covering;
  if (type == TransitionType::Flashback) StartRoutine(&TransitionScreen::ShowFlashback);
}

void TransitionScreen::ShowHint() {
  const std::size_t all = _hints.size() + _tips.size();
  _hintArrow->SetActive(all > 0);
  if (all == 0) return;
  const auto drawn = static_cast<std::size_t>(Chance::Range(0, static_cast<int>(all)));
  for (std::size_t i = 0; i < _hints.size(); i++) _hints[i]->SetActive(i == drawn);
  const bool isTip = drawn >= _hints.size();
  _tip->Object()->SetActive(isTip);
  if (isTip) _tip->SetText(Localize(_tips[drawn - _hints.size()]));
}

Task<> TransitionScreen::ShowFlashback() {
  Bitmap picture = co_await SceneDrawing::Capture();
  _flashbackImage->SetSprite(Asset<Sprite>(MakeSprite(picture)));
  _flashbackBackground->SetActive(true);
  // The picture keeps its shape when the screen turns.
  _flashbackImage->Get<Rectangle>()->SetSize(_flashbackBackground->Get<Rectangle>()->Size());
}

void TransitionScreen::OnTransitionIn() {
  if (_phase == Phase::Covering) _phase = Phase::Covered;
  for (const char* served : {"portrait", "landscape"}) _transitionAnimator->ResetTrigger(served);
  _startTime = Clock::Now();  // first, because the callback may close the cover
  CallOnce(_transitionInCallback);
  Events::Raise(TransitionScreenInEvent());
}

void TransitionScreen::CloseTransitionScreen(std::function<void()> onComplete) {
  Log::Message(Format("CloseTransitionScreen: {0}", _showAd ? "True" : "False"));
  _transitionOutCallback = Both(std::move(_transitionOutCallback), std::move(onComplete));
  if (IsOn()) _phase = Phase::Opening;
  if (_showAd && IsAdReady()) {
    Events::AddListener(this, &TransitionScreen::OnAdUpdate);
    AdsManager::Instance().ShowAd(AdPlacement::POSTWIN_INTERSTITIAL);
  } else {
    StartRoutine(&TransitionScreen::Open);
  }
}

void TransitionScreen::OnAdUpdate(const AdsManagerUpdateEvent& event) {
  using Status = AdsManagerUpdateEvent::Status;
  bool isOver = event.AdStatus == Status::CLOSED || event.AdStatus == Status::ERROR_DISPLAY ||
                event.AdStatus == Status::ERROR_LOAD;
  if (event.AdPlacement != AdPlacement::POSTWIN_INTERSTITIAL || !isOver) return;
  Events::RemoveListener(this, &TransitionScreen::OnAdUpdate);
  StartRoutine(&TransitionScreen::Open);
}

/// Waits for the pictures of the scene below, or it would appear piece by piece.
Task<> TransitionScreen::Open() {
  co_await NextFrame();
  co_await Delay(_startTime + MinTransitionScreenStayTime - Clock::Now());
  co_await SceneDrawing::UntilWhole(LongestWaitForPictures);
  AudioManager::TryPlaySound(AudioIdentifier::TRANSITION_OUT);
  _transitionAnimator->SetTrigger(GameCanvas::Instance()->IsLandscape() ? "exit_landscape"
                                                                        : "exit_portrait");
  _startTime = 0;
  Log::Message("Transition Screen Closed");
}

void TransitionScreen::OnTransitionOut() {
  _flashbackBackground->SetActive(false);
  _flashbackImage->SetSprite({});
  CallOnce(_transitionOutCallback);
  if (_phase != Phase::Covering) _phase = Phase::Off;
  Events::Raise(TransitionScreenOutEvent());
}

void TransitionScreen::OnRestart(const ApplicationRestartEvent&) {
  if (!IsOn()) return;
  // The caller that wanted to change the scene is gone.
  _transitionInCallback = nullptr;
  _showAd = false;
  Events::RemoveListener(this, &TransitionScreen::OnAdUpdate);
  CloseTransitionScreen();
}
