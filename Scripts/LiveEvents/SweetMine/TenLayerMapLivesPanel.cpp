#include "Scripts/LiveEvents/SweetMine/TenLayerMapLivesPanel.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

REGISTER(TenLayerMapLivesPanel)

static constexpr float SecondsBetweenLanterns = 0.3f;

/// Null unless the event is active.
static const PlayerEventData* MineState() {
  Ref<TenLayerLadderEventManager> mine = PlayerEventManager::Get<TenLayerLadderEventManager>();
  bool isActive = mine && PlayerPersistenceManager::IsPlayerLoaded() && mine->IsEventActive();
  return isActive ? &PlayerEventData::GetEventData(mine->CurrentEvent()->Id) : nullptr;
}

void TenLayerMapLivesPanel::OnActivated() {
  InteractableUIElement::OnActivated();
  StartRoutine(&TenLayerMapLivesPanel::DrawSoon);
  StartRoutine(&TenLayerMapLivesPanel::UpdateTimer);
  Events::AddListenerWhileActive(this, &TenLayerMapLivesPanel::OnPlayerDataLoaded);
  Events::AddListenerWhileActive(this, &TenLayerMapLivesPanel::OnModeUpdated);
  Events::AddListenerWhileActive(this, &TenLayerMapLivesPanel::OnLivesUpdated);
}

Task<> TenLayerMapLivesPanel::DrawSoon() {
  co_await Seconds(0.1);
  UpdateLivesHUD(false);
}

Task<> TenLayerMapLivesPanel::UpdateTimer() {
  for (;; co_await Seconds(0.1)) {
    const PlayerEventData* state = MineState();
    _timer->SetText(state && state->eventLives == 0
                        ? PlayerClockManager::GetFormattedTimeLeftForLives(state->nextEventLifeMs)
                        : "");
  }
}

void TenLayerMapLivesPanel::UpdateLivesHUD(bool animated) {
  const PlayerEventData* state = MineState();
  if (!state) return;
  int lives = state->eventLives;
  int shown = std::min({state->maxEventLives, static_cast<int>(_lanternsOn.size()),
                        static_cast<int>(_lanternsOff.size())});
  bool isRefill = lives != _previousEventLives && lives >= state->maxEventLives;
  _previousEventLives = lives;
  _timerPanel->SetActive(lives == 0);
  for (int i = 0; i < std::ssize(_lanternsOff); ++i)
    _lanternsOff[static_cast<std::size_t>(i)]->Parent()->SetActive(i < shown);
  for (int i = 0; i < shown; ++i) {
    if (isRefill && animated)
      StartRoutine(&TenLayerMapLivesPanel::LightUp, i);
    else
      Show(i, i < lives);
  }
}

void TenLayerMapLivesPanel::Show(int lantern, bool isOn) {
  _lanternsOn[static_cast<std::size_t>(lantern)]->SetActive(isOn);
  _lanternsOff[static_cast<std::size_t>(lantern)]->SetActive(!isOn);
}

Task<> TenLayerMapLivesPanel::LightUp(int lantern) {
  co_await Seconds(SecondsBetweenLanterns * static_cast<float>(lantern));
  Ref<SceneObject> whole = _lanternsOn[static_cast<std::size_t>(lantern)]->Parent();
  co_await Motions::ScaleTo(whole, {1.2f, 1.3f, 1}, 0.25f).Ease(Easing::OutSine);
  Show(lantern, true);
  co_await Motions::ScaleTo(whole, {1, 1, 1}, 0.65f).Ease(Easing::OutElastic);
}
