#include "Scripts/LiveEvents/SweetMine/SinglePlayerEventTenLayerMapController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Input/Collider.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"
#include "Scripts/LiveEvents/SweetMine/LanternsPopupController.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerMapAnimationEvent.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"

REGISTER(SinglePlayerEventTenLayerMapController)

namespace {

constexpr Characters Miners[] = {Characters::Kit, Characters::Vez};

Ref<TenLayerLadderEventManager> Mine() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

/// The number of won levels, but one less if all are won: there is no floor below the last.
int GetLevelProgress() { return std::max(0, Mine()->GetLevelDisplayNumber() - 1); }

/// True even if the event has ended since the last win.
bool IsDugOut() {
  auto event = Mine()->CurrentEvent();
  return event &&
         PlayerEventData::GetEventData(event->Id).maxEventLevel >= std::ssize(event->LevelIds);
}

Ref<UIManager> Interface() { return UIManager::Instance(); }

/// Keeps fingers from moving the view. Ends with the mine's scene, if not before.
class HeldView {
 public:
  HeldView() { Interface()->BlockMapControlInput(); }
  ~HeldView() {
    if (UIManager::Exists()) Interface()->UnBlockMapControlInput();
  }
  HeldView(const HeldView&) = delete;
};

}  // namespace

void SinglePlayerEventTenLayerMapController::OnCreated() {
  using Self = SinglePlayerEventTenLayerMapController;
  ShowOrientation();
  MapCamera::CutToOtherView();
  OnLoadFirstTime();
  Events::AddListener(this, &Self::OnMapSceneLoaded);
  Events::AddListener(this, &Self::OnDialogSequence);
  Events::AddListener(this, &Self::OnAnimationEvent);
  Events::AddListener(this, &Self::OnTransitionScreenOut);
  Events::AddListener(this, &Self::OnOrientationChanged);
  Events::AddListener(this, &Self::OnLanternsRefilled);
  Events::AddListener(this, &Self::OnLivesUpdated);
  for (std::size_t i = 0; i < std::min(_characterMovers.size(), std::size(Miners)); ++i) {
    _characterMovers[i]->characterName = Miners[i];
    CharacterManager::Instance()->RegisterCharacterAsset(Miners[i], _characterMovers[i]);
  }
}

void SinglePlayerEventTenLayerMapController::OnDestroyed() { MapCamera::CutToOtherView(); }

/// Before the opening scene has played, the lift waits at the ground, and the view far below.
void SinglePlayerEventTenLayerMapController::OnLoadFirstTime() {
  _currentLevelProgress = GetLevelProgress();
  UpdateMilestoneAnimators();
  UpdateLanternFX(_currentLevelProgress);
  _mineExitFX->SetActive(false);
  int levels =
      Mine()->CurrentEvent() ? static_cast<int>(Mine()->CurrentEvent()->LevelIds.size()) : 0;
  auto floors = static_cast<float>(_currentLevelProgress - levels - 1);
  _cameraTarget->SetLocalPosition({0, _floorHeight * floors});
  if (!Mine()->IsFtueComplete("Start")) {
    MoveBackgroundTo(_groundHeight);
    return;
  }
  _cameraTarget->SetLocalPosition({});
  _awaitsLanterns = Mine()->GetLanterns() == 0;
  MoveBackgroundTo(_awaitsLanterns ? _groundHeight : HeightOfFloor());
  WhenSeen([this] {
    StartRoutine(&SinglePlayerEventTenLayerMapController::CheckForUnclaimedMilestones);
  });
}

void SinglePlayerEventTenLayerMapController::WhenSeen(std::function<void()> action) {
  if (GameCanvas::Instance()->TransitionScreen()->IsOn())
    _onTransitionScreenOutEvent = std::move(action);
  else
    action();
}

void SinglePlayerEventTenLayerMapController::OnTransitionScreenOut(
    const TransitionScreenOutEvent&) {
  if (auto action = std::exchange(_onTransitionScreenOutEvent, nullptr)) action();
}

/// The game may have been closed between a win and its prize.
Task<> SinglePlayerEventTenLayerMapController::CheckForUnclaimedMilestones() {
  {
    HeldView view;
    Vector3 place = _cameraTarget->Position();
    co_await Motions::MoveTo(_cameraTarget, {place.x, 0}, _presentationTime)
        .Ease(Easing::InOutSine);
  }
  if (!Mine()->HasPlayerCompletedEvent()) co_await ShowMilestone(_currentLevelProgress);
}

// Back from a level.

void SinglePlayerEventTenLayerMapController::OnMapSceneLoaded(const MapSceneLoadedEvent&) {
  if (GameManager::IsGameOffline() && !Mine()->AllowOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup([](bool) { Mine()->LeaveScene(); });
    return;
  }
  _cameraTarget->SetLocalPosition({});
  Interface()->BlockAllInput();
  WhenSeen([this] {
    Interface()->UnBlockAllInput();
    StartRoutine(&SinglePlayerEventTenLayerMapController::ProceedOnMapSceneLoadedActivities);
  });
}

Task<> SinglePlayerEventTenLayerMapController::ProceedOnMapSceneLoadedActivities() {
  int before = std::exchange(_currentLevelProgress, GetLevelProgress());
  _isBusy = true;
  if (IsDugOut()) {
    PlayEnd();
  } else if (before < _currentLevelProgress) {
    co_await MoveElevatorDown();
    co_await ShowMilestone(_currentLevelProgress);
  } else if (Mine()->IsEventActive()) {  // a win too late to count is no loss
    co_await ShowLostLevel(_currentLevelProgress < before);
  }
  _isBusy = false;
}

/// The end scene opens the last chest.
void SinglePlayerEventTenLayerMapController::PlayEnd() {
  UpdateLanternFX(_currentLevelProgress + 1);
  Events::AddListener(this, &SinglePlayerEventTenLayerMapController::OnInventoryUpdated);
  PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType::TenLayerLadder, LiveOpsEventSequenceType::End,
      CommandQueue::CommandType::LIVE_OPS_EVENT_START, Bind([] { Mine()->LeaveScene(); }));
}

void SinglePlayerEventTenLayerMapController::OnInventoryUpdated(
    const PlayerInventoryUpdatedEvent&) {
  int last = static_cast<int>(_milestoneAnimators.size());
  if (!Mine()->IsMilestoneOpen(last - 1)) return;
  Events::RemoveListener(this, &SinglePlayerEventTenLayerMapController::OnInventoryUpdated);
  if (Ref<Animator> chest = MilestoneAnimator(last)) chest->SetTrigger("activate");
}

/// Without lanterns the lift goes up, and stays there until there are new ones.
Task<> SinglePlayerEventTenLayerMapController::ShowLostLevel(bool hasFallen) {
  bool isOut = Mine()->GetLanterns() == 0;
  if (isOut) SetSad(true);
  Answer<bool> isClosed;
  Interface()->OpenPopup<LanternsPopupController>(
      [tell = Completion<bool>(isClosed)](Ref<LanternsPopupController> popup) {
        if (popup) popup->Init([tell] { tell(true); });
      });
  co_await isClosed;
  if (!isOut && !hasFallen) co_return Console();
  Interface()->BlockAllInput();
  co_await ResetElevator();
  Interface()->UnBlockAllInput();
  // Lanterns may have come back while the player was still in the level.
  if (Mine()->GetLanterns() > 0)
    Restart();
  else
    OfferLanterns();
}

void SinglePlayerEventTenLayerMapController::OfferLanterns() {
  _awaitsLanterns = true;
  Interface()->OpenPopup<LifeRefillPopupController>(
      Bind([this](Ref<LifeRefillPopupController> popup) {
        if (!popup) return;
        popup->Object()->Add<SelfOpened>();
        popup->Init(false, Bind([this] { Console(); }));
      }));
}

void SinglePlayerEventTenLayerMapController::SetSad(bool isSad) {
  const char* const poses[] = {"sad", "sad02"};
  for (std::size_t i = 0; i < std::min(_characterMovers.size(), std::size(poses)); ++i)
    _characterMovers[i]->SetBool(poses[i], isSad, 0);
}

void SinglePlayerEventTenLayerMapController::Console() {
  if (!_characterMovers.empty() && _characterMovers[0]->idleBehaviorFSM)
    _characterMovers[0]->idleBehaviorFSM->Raise("FAIL");
  SetSad(false);
}

// New lanterns.

void SinglePlayerEventTenLayerMapController::OnLanternsRefilled(
    const TenLayerEventLivesRefilledEvent&) {
  Restart();
}

/// Lanterns that come back with time raise only this event.
void SinglePlayerEventTenLayerMapController::OnLivesUpdated(const PlayerLivesUpdatedEvent&) {
  if (Object()->IsActive() && _awaitsLanterns && !_isBusy && IsAtGround())
    StartRoutine(&SinglePlayerEventTenLayerMapController::RestartWhenFree);
}

Task<> SinglePlayerEventTenLayerMapController::RestartWhenFree() {
  co_await Until([] { return Interface()->IsHUDClear(); });
  if (!_isBusy && IsAtGround() && Mine()->GetLanterns() > 0) Restart();
}

/// The scene takes the lift down again.
void SinglePlayerEventTenLayerMapController::Restart() {
  if (_isRestarting || !IsAtGround()) return;
  _awaitsLanterns = false;
  SetSad(false);
  Interface()->CloseAllPopups();
  _isRestarting = PlayerEventManager::SpawnEventSequence(_restartSequence);
  if (!_isRestarting) MoveBackgroundTo(0);
}
