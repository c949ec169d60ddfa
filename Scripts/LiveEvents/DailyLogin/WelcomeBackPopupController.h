#pragma once

#include <functional>

#include "Scripts/UI/Framework/PopupController.h"

/// Greets a player who was away for long. Pays a reward, however the popup closes.
class WelcomeBackPopupController : public PopupController {
  FIELDS(PopupController, button)
  METHODS(OnClaimClick)

 public:
  using PopupController::Init;
  void Init(std::function<void()> onClaim);
  void OnClaimClick();
  void OnCancel() override { OnClaimClick(); }

 protected:
  /// Claims now, because the game may not come back.
  void OnAppPause(bool paused) override;
  void OnDestroyed() override;

 private:
  void Claim();

  Ref<Button> button;
  std::function<void()> _onClaim;
};
