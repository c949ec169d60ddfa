#include "Scripts/LiveEvents/CakeParty/SinglePlayerEventMapController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"

REGISTER(SinglePlayerEventMapController)

namespace {

constexpr int PackagedCake = 1;
constexpr double SecondsToFall = 1.4;

}  // namespace

/// The number of won levels, but one less if all are won.
int SinglePlayerEventMapController::GetLevelProgress() {
  return std::max(LadderEventManager::Instance()->GetLevelDisplayNumber() - 1, 0);
}

// The beginning.

void SinglePlayerEventMapController::OnCreated() {
  _currentLevelProgress = GetLevelProgress();
  ChoosePropGroup();
  _characterController->Set("progress", _currentLevelProgress);
  Events::AddListener(this, &SinglePlayerEventMapController::OnMapSceneLoaded);
  Events::AddListener(this, &SinglePlayerEventMapController::OnRefreshEventMap);
}

void SinglePlayerEventMapController::ChoosePropGroup() {
  auto event = LadderEventManager::Instance()->CurrentEvent();
  int cake = event ? event->CakeIndex : PackagedCake;
  if (cake == PackagedCake || cake < 0 || cake >= std::ssize(_eventProps))
    return SetupPropGroup(_fallbackPropGroup);
  LadderEventManager::Instance()->GetEventProp(
      _eventProps[cake], [self = Ref(this)](const Asset<Template>& propGroup) {
        if (self) self->SetupPropGroup(propGroup ? propGroup : self->_fallbackPropGroup);
      });
}

void SinglePlayerEventMapController::SetupPropGroup(const Asset<Template>& propGroup) {
  Ref<SceneObject> made = Templates::Make(propGroup, _propGroupParent);
  _propGroup = made ? made->Get<ProgressionPropGroup>() : nullptr;
  if (!_propGroup) return DebugLog::LogError("There is no prop group " + propGroup.Key());
  _propGroup->Init();
  _propGroup->SetupProps(_currentLevelProgress, false);
}

// Back from a level: `OnMapSceneLoaded` runs behind the transition screen, `OnRefreshEventMap` when
// that is gone.

void SinglePlayerEventMapController::OnMapSceneLoaded(const MapSceneLoadedEvent&) {
  if (GameManager::IsGameOffline() && !LadderEventManager::Instance()->AllowOffline()) {
    return GameManager::Instance()->OpenOnlineRequiredPopup(
        [](bool) { LadderEventManager::Instance()->LeaveScene(); });
  }
  if (LadderEventManager::Instance()->HasPlayerCompletedEvent() && _propGroup) {
    _characterController->Raise("REFRESH");
    return ShowWin(static_cast<int>(_propGroup->propConfigurations().size()) - 1);
  }
  int progress = GetLevelProgress();
  _characterController->Set("progress", progress);
  if (progress > _currentLevelProgress) {
    _characterController->Raise("REFRESH");
    ShowWin(progress);
  } else if (progress < _currentLevelProgress) {
    _characterController->Raise("FAIL");
    StartRoutine(&SinglePlayerEventMapController::PlayFailSequence);
  } else {
    _characterController->Raise("RESET");
  }
}

/// The new layer waits to be dropped.
void SinglePlayerEventMapController::ShowWin(int configIdx) {
  if (_propGroup) _propGroup->SetupProps(configIdx, false);
  TriggerProp(_currentLevelProgress, "setup");
}

void SinglePlayerEventMapController::OnRefreshEventMap(const RefreshEventMapEvent&) {
  int progress = GetLevelProgress();
  if (progress > _currentLevelProgress ||
      LadderEventManager::Instance()->HasPlayerCompletedEvent()) {
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::PROGRESSION_JINGLE);
    TriggerProp(_currentLevelProgress, "activate");
  } else if (progress < _currentLevelProgress) {
    StartRoutine(&SinglePlayerEventMapController::TakeCakeAway);
  }
  _currentLevelProgress = progress;
}

Task<> SinglePlayerEventMapController::PlayFailSequence() {
  co_await Until([] { return DialogPanelController::Exists(); });
  Templates::Make(_failSequence, Object());
}

/// The cake slides off its plate, the highest layer first.
Task<> SinglePlayerEventMapController::TakeCakeAway() {
  _isFalling = true;
  for (int layer = 0; layer < _currentLevelProgress; ++layer) TriggerProp(layer, "exit");
  co_await Seconds(SecondsToFall);
  OnDeactivated();
}

/// Removes the cake if the player leaves during its fall.
void SinglePlayerEventMapController::OnDeactivated() {
  if (std::exchange(_isFalling, false) && _propGroup)
    _propGroup->SetupProps(_currentLevelProgress, false);
}

void SinglePlayerEventMapController::TriggerProp(int index, const std::string& trigger) {
  Ref<CustomProp> prop = _propGroup ? _propGroup->GetCustomProp(index) : nullptr;
  if (prop) return prop->TriggerAnimation(trigger);
  DebugLog::LogWarning(
      Format("TODO: Prepare appropriate props for index {0}, trigger={1}", index, trigger));
}
