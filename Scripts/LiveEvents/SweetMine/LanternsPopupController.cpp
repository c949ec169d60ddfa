#include "Scripts/LiveEvents/SweetMine/LanternsPopupController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

REGISTER(LanternsPopupController)

static constexpr float SecondsToBreaking = 1;

/// The lantern that was just lost is still lit.
void LanternsPopupController::Init(std::function<void()> onClosing) {
  _callback = std::move(onClosing);
  auto event = PlayerEventManager::Get<TenLayerLadderEventManager>()->CurrentEvent();
  PlayerEventData state = event ? PlayerEventData::GetEventData(event->Id) : PlayerEventData();
  if (state.maxEventLives == std::ssize(_icons)) {
    for (int i = 0; i < std::ssize(_icons); ++i)
      _icons[static_cast<std::size_t>(i)]->SetSprite(i <= state.eventLives ? _spriteOn
                                                                           : _spriteOff);
  } else {
    DebugLog::LogError("Max count of lives in different than count of icons.");
  }
  PopupController::Init();
  if (state.maxEventLives == std::ssize(_icons) && state.eventLives < std::ssize(_icons))
    StartRoutine(&LanternsPopupController::BreakLantern, state.eventLives);
}

Task<> LanternsPopupController::BreakLantern(int index) {
  co_await PicturesArrive(Object());
  co_await Seconds(SecondsToBreaking);
  if (Ref<Animator> animator = _icons[static_cast<std::size_t>(index)]->Get<Animator>())
    animator->SetTrigger("Break");
  AudioManager::TryPlaySound(AudioIdentifier::GLASS_BREAK);
}

void LanternsPopupController::OnCancel() {
  if (auto callback = std::exchange(_callback, nullptr)) callback();
  PopupController::OnCancel();
}
