/*
 * Turns presses of several buttons into animator triggers for one bubble. The state callbacks set
 * _isActive from the animator's own progress, and OnSharedToolTip decides by that flag and the
 * last activator.
 */
#include "Scripts/UI/Kit/CommonAddonController.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(AddonController)
REGISTER(CommonAddonController)

void CommonAddonController::OnCreated() {
  if (!_autoClose) Events::AddListener(this, &CommonAddonController::OnToolTipPressed);
  Events::AddListener(this, &CommonAddonController::OnOrientationChanged);
  AddonController::OnCreated();
}

void CommonAddonController::OnSharedToolTip(std::string activator) {
  if (!_enabled) return;
  bool isSame = activator == _activator;
  _activator = std::move(activator);
  // While the bubble is shown for A, another press of A only skips it. A press of B skips it and
  // activates it again. A hidden bubble is just activated.
  if (_isActive) SetTrigger("Skip");
  if (!_isActive || !isSame) SetTrigger("Activate");
}

void CommonAddonController::Close() { SetTrigger("Reset"); }

void CommonAddonController::SetTrigger(const char* name) {
  if (GetAnimator()) GetAnimator()->SetTrigger(name);
}

void CommonAddonController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Activate") _isActive = true;
}

void CommonAddonController::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue == "Activate") _isActive = false;
}
