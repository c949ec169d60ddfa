#include "Scripts/LiveEvents/Progress/ProgressEventComponent.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LiveEvents/Progress/ProgressEventPopupController.h"
#include "Scripts/UI/Kit/GrowingStack.h"

REGISTER(ProgressEventComponent)
REGISTER(ProgressRepeatableEventComponent)

void ProgressEventComponent::Init(int currentStage, const Ref<ProgressEventPopupController>& parent,
                                  bool progression, std::function<void()> callback) {
  if (currentStage < 0 || currentStage > _stack->PartCount()) return;
  _parent = parent;
  _progression = progression;
  _callback = std::move(callback);
  _stageTrigger = Format("Stage_{0}", currentStage);
  _stack->Show(progression ? currentStage - 1 : currentStage);
  _animator->SetBool("Progression", progression);
  _animator->SetTrigger(_stageTrigger);
  _animator->SetTrigger("Enter");
  StartRoutine(&ProgressEventComponent::SetNextStageTrigger);
  ComponentController::Init();
}

Task<> ProgressEventComponent::SetNextStageTrigger() {
  co_await Seconds(_progressionDelay);
  _animator->SetTrigger(_stageTrigger);
}

void ProgressEventComponent::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "Idle" && _progression) StartRoutine(&ProgressEventComponent::RunCallback);
  if (state == "Reward") StartRoutine(&ProgressEventComponent::OpenRewards);
}

void ProgressEventComponent::StateBehaviorOnExit(const std::string& state, Animator&) {
  if (state != "Exit") return;
  if (auto onExit = std::exchange(_exitCallback, nullptr)) onExit();
}

void ProgressEventComponent::TransitionOut(std::function<void()> onComplete) {
  _exitCallback = std::move(onComplete);
  _animator->SetTrigger("Exit");
}

Task<> ProgressEventComponent::RunCallback() {
  co_await Seconds(_callbackDelay);
  if (_callback) _callback();
}

Task<> ProgressEventComponent::OpenRewards() {
  co_await Seconds(_callbackDelay);
  bool isLeaving = _parent && _parent->LeaveForRewards(_callback);
  if (!isLeaving && _callback) _callback();
}
