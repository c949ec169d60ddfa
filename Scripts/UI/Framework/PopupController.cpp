#include "Scripts/UI/Framework/PopupController.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Scene/World.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/PassesQuietly.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(PopupController)

constexpr double LongestExit = 10;  // seconds

namespace {

/// Waits for the popup's pictures, or it would appear piece by piece.
Task<> CallWithPictures(Ref<PopupController> popup, std::function<void()> enter) {
  co_await PicturesArrive(popup->Object());
  if (popup) enter();
}

/// Ignores music.
bool HasSoundJustBegun() {
  constexpr float Moment = 0.4f;
  auto hasJustBegun = [](const Ref<SoundSource>& source) {
    return source->IsPlaying() && !source->Loops() && source->Time() < Moment;
  };
  return std::ranges::any_of(World::FindAll<SoundSource>(), hasJustBegun);
}

/// Plays a sound if the popup opens in silence. Most do not: a button has opened them, or they
/// begin with a sound of their own.
Task<> Announce(Ref<PopupController> popup) {
  constexpr float SecondsForItsOwn = 0.05f;
  if (popup->Get<PassesQuietly>()) co_return;
  co_await RealSeconds(SecondsForItsOwn);
  if (!HasSoundJustBegun()) AudioManager::TryPlaySound(AudioIdentifier::POPUP_OPEN);
}

/// Popups that were opened while this one was being filled, such as a tutorial's, stay above it.
void BringToFront(const Ref<PopupController>& popup) {
  const Ref<SceneObject> object = popup->Object();
  object->MoveToFront();
  if (!UIManager::Exists()) return;
  for (const auto& entry : UIManager::Instance()->ActivePopups()) {
    if (!entry.Controller || !(popup < entry.Controller)) continue;
    Ref<SceneObject> later = entry.Controller->Object();
    if (later->Parent() == object->Parent()) later->MoveToFront();
  }
}

/// Cells have controls of their own, where a quick second tap would buy again.
void SetTouchable(PopupController& popup, bool isTouchable) {
  popup.SetInteractablesEnabled(isTouchable);
  popup.Object()->GetOrAdd<CanvasGroup>()->SetInteractable(isTouchable);
}

}  // namespace

void PopupEvent::Raise(const Ref<::PopupController>& popup, EventType type) {
  int count = UIManager::Exists() ? UIManager::Instance()->PopupCount() : 0;
  Events::Raise(PopupEvent{{}, popup, count, type});
}

void PopupController::OnCreated() {
  InteractableUIElement::OnCreated();
  if (!_animator) _animator = Get<Animator>();
  if (_animator) _animator->Play(ToText(PopupAnimationState::Init));
  Events::AddListener(this, &PopupController::OnOrientationChanged);
  _startTime = Clock::Unscaled();
  _startFrame = Clock::Pictures();
}

void PopupController::OnDestroyed() {
  CloseSpinner();
  if (UIManager::Exists()) UIManager::Instance()->TakeOffStack(this);
  double seconds = Clock::Unscaled() - _startTime;
  auto frames = static_cast<double>(Clock::Pictures() - _startFrame);
  if (seconds > 0)
    AnalyticsManager::RecordPopupFrameRate(Object()->Name(), frames / seconds, seconds);
}

void PopupController::Init() {
  if (!Object()) return;
  BringToFront(this);
  RegisterInteractableElements(GetPopupInteractableElements());
  _shown = true;
  TransitionIn();
  Events::AddListener(this, &PopupController::OnTransitionScreenIn);
}

void PopupController::FireTransition(PopupAnimationState state, PopupEvent::EventType event) {
  if (!_animator) return;
  _animator->SetTrigger(ToText(state));
  PopupEvent::Raise(this, event);
}

void PopupController::TransitionIn(PopupAnimationState state) {
  const Ref<CanvasGroup> group = Object()->GetOrAdd<CanvasGroup>();
  if (_animator) group->SetInteractable(false);  // nobody sees yet what they would press
  CallWithPictures(this, [this, state, group] {
    if (_closing) return;
    group->SetInteractable(!_loadingSpinnerActive);
    FireTransition(state, PopupEvent::EventType::TransitionIn);
    Announce(this);
  });
}

void PopupController::TransitionOut(PopupAnimationState state) {
  FireTransition(state, PopupEvent::EventType::TransitionOut);
}

void PopupController::ClosePopup(std::function<void()> callback) {
  if (std::exchange(_closing, true)) return;
  _closeCallback = std::move(callback);
  SetTouchable(*this, false);
  CloseSpinner();
  TransitionOut();
  CloseWhenGone();
}

Task<> PopupController::CloseWhenGone() {
  // Not a routine, because hidden popups, whose routines and animators stand still, must close too.
  Ref<PopupController> self = this;
  if (_animator) co_await WaitUntilState(PopupAnimationState::Init);
  if (self && UIManager::Exists()) UIManager::Instance()->ClosePopup(self);
  if (TooltipController::Exists()) TooltipController::Instance()->DestroyExistingTooltips();
  if (auto callback = std::exchange(_closeCallback, nullptr)) callback();
}

Task<> PopupController::WaitUntilState(PopupAnimationState state) {
  auto isOver = [animator = _animator, name = ToText(state)] {
    return !animator || !animator->Object()->IsActive() || animator->IsIn(name);
  };
  double end = Clock::Unscaled() + LongestExit;
  co_await Until([isOver, end] { return isOver() || Clock::Unscaled() >= end; });
  if (!isOver())
    DebugLog::LogWarning(Format("{0} has not come to its state {1} within {2} seconds",
                                GetClass().Name(), state, LongestExit));
}

void PopupController::HandleBackButton() {
  if (_closing) return;
  if (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence()) return;
  for (const char* entering : {"UI_Popup_Enter", "Enter", "Init"}) {
    if (_animator && _animator->IsIn(entering)) return;
  }
  HandleBackSoftButton();
  if (_closing) AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
}

void PopupController::HandleBackSoftButton() {
  if (_closeWithBackButton && IsInteractable()) OnCancel();
}

void PopupController::OnTransitionScreenIn(const TransitionScreenInEvent&) {
  if (!_persistent && !_closing) OnCancel();
}

void PopupController::SetLoadingSpinnerEnabled(bool active) {
  constexpr double Patience = 0.3;  // seconds, because the spinner darkens the screen
  // A spinner keeps off touches only once it is there.
  if (!_closing) SetTouchable(*this, !active);
  if (active == std::exchange(_loadingSpinnerActive, active) || !_shown || _closing) return;
  if (active)
    _spinnerDelay = Timers::AfterReal(Patience, Bind([this] { OpenSpinner(); }));
  else
    CloseSpinner();
}

void PopupController::OpenSpinner() {
  UIManager::Instance()->OpenPopup<SpinnerOverlayPopupController>(
      [popup = Ref<PopupController>(this)](Ref<SpinnerOverlayPopupController> spinner) {
        if (!spinner) return;
        spinner->Init();
        bool isWanted = popup && popup->_loadingSpinnerActive && !popup->_closing;
        if (isWanted)
          popup->_overlaySpinner = spinner;
        else
          spinner->OnCancel();
      });
}

void PopupController::CloseSpinner() {
  _spinnerDelay.Cancel();
  if (auto spinner = std::exchange(_overlaySpinner, nullptr)) spinner->OnCancel();
}
