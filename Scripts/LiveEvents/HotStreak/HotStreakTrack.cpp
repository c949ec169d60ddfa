#include "Scripts/LiveEvents/HotStreak/HotStreakTrack.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/UI/Kit/GrowingStack.h"

REGISTER(HotStreakTrack)
REGISTER(HotStreakEventComponent)
REGISTER(HotStreak5LevelsEventComponent)

void HotStreakTrack::Init() {
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  if (!streak || !streak->CurrentEvent()) return;
  _previousStage = streak->PreviousTier();
  ShowRewards(*streak->CurrentEvent());
  _stack->Show(_previousStage);
  _animator->SetTrigger(StageTrigger(_previousStage));
  _animator->SetTrigger("Enter");
  ComponentController::Init();
}

std::string HotStreakTrack::StageTrigger(int stage) const { return Format("Stage_{0}", stage); }

void HotStreakTrack::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "Idle" && _previousStage < _stack->PartCount())
    StartRoutine(&HotStreakTrack::Progress);
}

Task<> HotStreakTrack::Progress() {
  co_await Seconds(_progressionDelay);
  _animator->SetTrigger(StageTrigger(_previousStage + 1));
}

void HotStreakEventComponent::ShowRewards(const HotStreakEventConfig& event) {
  HotStreakEventManager::SetRewardRows(_rewardStages, event);
}

void HotStreak5LevelsEventComponent::ShowRewards(const HotStreakEventConfig& event) {
  constexpr float LayoutScale = 0.5f;
  HotStreakEventManager::SetRewardStageImages5Levels(event, layoutHolders, LayoutScale);
}
