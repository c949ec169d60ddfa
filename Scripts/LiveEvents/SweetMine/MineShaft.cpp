// The part of the Sweet Mine's controller that moves the lift and shows the floors.

#include <cmath>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/SinglePlayerEventTenLayerMapController.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerMapAnimationEvent.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/UI/Framework/UIManager.h"

static constexpr float SecondsAfterEjection = 3;

static Ref<TenLayerLadderEventManager> Ladder() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

// The lift.

void SinglePlayerEventTenLayerMapController::MoveBackgroundTo(float height) {
  _background->SetLocalPosition({0, height});
  UpdateBounds();
}

bool SinglePlayerEventTenLayerMapController::IsAtGround() const {
  return std::abs(_background->LocalPosition().y - _groundHeight) < 0.01f;
}

float SinglePlayerEventTenLayerMapController::HeightOfFloor() const {
  return _floorHeight * static_cast<float>(_currentLevelProgress);
}

/// A scene leaves the lift on the first floor, but the player may be deeper already.
void SinglePlayerEventTenLayerMapController::StandOnFloor() {
  if (!_isBusy && !IsAtGround() && Ladder()->GetLanterns() > 0) MoveBackgroundTo(HeightOfFloor());
}

Task<> SinglePlayerEventTenLayerMapController::MoveElevatorDown() {
  UIManager::Instance()->BlockAllInput();
  AudioManager::TryPlaySound(AudioIdentifier::MINESHAFT_MOVE);
  Vector3 view = _cameraTarget->Position();
  Motions::MoveTo(_cameraTarget, {view.x, 0}, _moveTime).Ease(Easing::InOutSine);
  for (const Ref<CharacterMover>& miner : _characterMovers) {
    if (miner->idleBehaviorFSM) miner->idleBehaviorFSM->Raise("EXCITE");
  }
  co_await Motions::MoveLocalTo(_background, {0, HeightOfFloor()}, _moveTime).Ease(MoveCurve);
  UpdateBounds();
  UpdateLanternFX(_currentLevelProgress);
  UIManager::Instance()->UnBlockAllInput();
}

/// The lift shoots up and throws out its passengers.
Task<> SinglePlayerEventTenLayerMapController::ResetElevator() {
  _mineExitFX->SetActive(false);
  float way = std::abs(_background->LocalPosition().y - _groundHeight);
  co_await Motions::MoveLocalTo(_background, {0, _groundHeight}, way / _exitSpeed).Ease(ExitCurve);
  UpdateBounds();
  UpdateLanternFX(0);
  _mineExitFX->SetActive(true);
  for (const Ref<CharacterMover>& miner : _characterMovers) miner->SetAnimationTrigger("eject");
  co_await Seconds(SecondsAfterEjection);
}

void SinglePlayerEventTenLayerMapController::OnAnimationEvent(
    const TenLayerMapAnimationEvent& event) {
  bool isView = event.animationType == TenLayerMapAnimationType::Camera;
  const Ref<SceneObject>& moved = isView ? _cameraTarget : _background;
  if (!isView) _isRestarting = false;
  Vector3 goal = moved->LocalPosition();
  goal.y = event.yOffset;
  if (event.duration <= 0) {
    goal.x = _background->LocalPosition().x;
    moved->SetLocalPosition(goal);
    return UpdateBounds();
  }
  const Curve& curve = event.curveType == 2   ? ExitCurve
                       : event.curveType == 1 ? MoveCurve
                                              : GenericCurve;
  Motions::MoveLocalTo(moved, goal, event.duration).Ease(curve).OnEnd(Bind([this] {
    UpdateBounds();
  }));
}

// The floors.

void SinglePlayerEventTenLayerMapController::UpdateLanternFX(int lit) {
  for (std::size_t i = 0; i < _lanternFX.size(); ++i)
    _lanternFX[i]->SetActive(static_cast<int>(i) < lit);
}

void SinglePlayerEventTenLayerMapController::UpdateMilestoneAnimators() {
  for (std::size_t i = 0; i < _milestoneAnimators.size(); ++i) {
    if (Ladder()->IsMilestoneOpen(static_cast<int>(i))) _milestoneAnimators[i]->Play("End");
  }
}

Ref<Animator> SinglePlayerEventTenLayerMapController::MilestoneAnimator(int milestoneNumber) const {
  int index = milestoneNumber - 1;
  if (index >= 0 && index < std::ssize(_milestoneAnimators))
    return _milestoneAnimators[static_cast<std::size_t>(index)];
  DebugLog::LogError(
      Format("milestoneIndex is wrong or missing milestone animator. milestoneIndex= {0}", index));
  return nullptr;
}

/// Shows the prize for this many won levels, if there is one.
Task<> SinglePlayerEventTenLayerMapController::ShowMilestone(int wonLevels) {
  const StoreItem* bundle = Ladder()->ClaimMilestone(wonLevels);
  if (!bundle) co_return;
  Ref<Animator> chest = MilestoneAnimator(Ladder()->GetMilestoneNumber(wonLevels));
  if (chest) chest->SetTrigger("activate");
  Answer<bool> isClosed;
  ShowReward(bundle->Reward,
             {.occasion = {.type = RewardType::Custom,
                           .custom = Localize("Reward_Event_Ten_Layer_Milestone")},
              .callback = [tell = Completion<bool>(isClosed)] { tell(true); }},
             {.forceVisibleScrim = true});
  co_await isClosed;
  if (chest) chest->SetTrigger("exit");
}
