#include "Scripts/LiveEvents/DailyLogin/WelcomeBackPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(WelcomeBackPopupController)

void WelcomeBackPopupController::Init(std::function<void()> onClaim) {
  _onClaim = std::move(onClaim);
  PopupController::Init();
}

void WelcomeBackPopupController::OnClaimClick() {
  button->SetHeld(true);
  Claim();
  ClosePopup();
}

void WelcomeBackPopupController::Claim() {
  if (auto onClaim = std::exchange(_onClaim, nullptr)) onClaim();
}

void WelcomeBackPopupController::OnAppPause(bool paused) {
  if (paused) OnClaimClick();
}

void WelcomeBackPopupController::OnDestroyed() {
  Claim();
  PopupController::OnDestroyed();
}
