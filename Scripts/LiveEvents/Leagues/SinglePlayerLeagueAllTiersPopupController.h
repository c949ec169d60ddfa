#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// All tiers, and among them the player's.
class SinglePlayerLeagueAllTiersPopupController : public PopupController {
  FIELDS(PopupController, _leagueTierAnimator)

 public:
  /// They are the triggers of the animator, which leads to the tier and stays there.
  INNER_ENUM(Tier, Bronze, Silver, Gold, Platinum, Diamond)

  void Init() override;

 private:
  Ref<Animator> _leagueTierAnimator;
};
