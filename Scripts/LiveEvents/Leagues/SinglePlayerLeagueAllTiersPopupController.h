#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Shows all tiers, and which one is the player's.
class SinglePlayerLeagueAllTiersPopupController : public PopupController {
  FIELDS(PopupController, _leagueTierAnimator)

 public:
  /// The names are triggers of the animator, which moves to the tier and stays there.
  INNER_ENUM(Tier, Bronze, Silver, Gold, Platinum, Diamond)

  void Init() override;

 private:
  Ref<Animator> _leagueTierAnimator;
};
