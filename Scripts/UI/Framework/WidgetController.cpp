#include "Scripts/UI/Framework/WidgetController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"

REGISTER(WidgetController)

void WidgetController::SetTrigger(WidgetAnimationState state) {
  if (_animator && Object()->IsActive()) _animator->SetTrigger(ToText(state));
}

void WidgetController::TransitionIn(WidgetAnimationState state) { SetTrigger(state); }
void WidgetController::TransitionOut(WidgetAnimationState state) { SetTrigger(state); }

void WidgetController::CloseWidget(bool instant, std::function<void()> callback) {
  if (std::exchange(_closing, true)) return;
  SetInteractablesEnabled(false);
  if (!instant && Object()->IsActive()) {
    TransitionOut();
    StartRoutine(&WidgetController::CloseWhenGone, std::move(callback));
  } else {
    if (callback) callback();
    Object()->Destroy();
  }
}

Task<> WidgetController::CloseWhenGone(std::function<void()> callback) {
  if (_animator) co_await WaitUntilState(WidgetAnimationState::Init);
  if (callback) callback();
  Object()->Destroy();
}

Task<> WidgetController::WaitUntilState(WidgetAnimationState state) {
  co_await Until([this, name = ToText(state)] { return _animator->IsIn(name); });
}
