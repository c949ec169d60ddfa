#include "Scripts/Effects/Pieces/BoardIdlers.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(RandomBoardObjectIdleTrigger)
REGISTER(Frog)

namespace {

constexpr const char* FrogSits = "Frog_Blocker_Idle_01";
constexpr const char* FrogFidgets = "Frog_Blocker_Idle_02";

}  // namespace

void RandomBoardObjectIdleTrigger::OnActivated() {
  if (!_animator) _animator = Get<Animator>();
  Events::AddListenerWhileActive(this, &RandomBoardObjectIdleTrigger::OnBoardState);
}

void RandomBoardObjectIdleTrigger::EnableRandomTrigger(bool enable) {
  if (std::exchange(_enabled, enable) != enable && enable)
    StartRoutine(&RandomBoardObjectIdleTrigger::Idle);
}

void RandomBoardObjectIdleTrigger::OnBoardState(const BoardStateEvent& event) {
  if (_enabled && event.Event == BoardStateEvent::StateEvent::LEAVING_INIT)
    StartRoutine(&RandomBoardObjectIdleTrigger::Idle);
}

Task<> RandomBoardObjectIdleTrigger::Idle() {
  while (true) {
    co_await Seconds(RandomNumberManager::Instance().Range(minWaitTime, maxWaitTime, true));
    if (!_enabled) co_return;
    if (_animator && !VFXManager::IsSilent() && _animator->Progress() >= 1)
      _animator->SetTrigger(_trigger);
  }
}

void Frog::OnActivated() {
  if (!VFXManager::IsSilent()) StartRoutine(&Frog::Idle);
}

Task<> Frog::Idle() {
  co_await Seconds(RandomNumberManager::Instance().Range(1.f, 3.f, false));
  while (true) {
    SkeletonAnim->Queue(FrogFidgets);
    SkeletonAnim->Queue(FrogSits, true);
    co_await Seconds(RandomNumberManager::Instance().Range(3.f, 9.f, false));
  }
}

void Frog::Play(std::string_view animation) {
  if (VFXManager::IsSilent()) return;
  SkeletonAnim->Play(animation);
  SkeletonAnim->Queue(FrogSits, true);
}
