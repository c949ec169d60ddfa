#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// The season pass: the running season, or an ended one whose prizes wait.
class SeasonPassMainPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// From a button; a command of the season pass does it when the player is free.
  static void Open();
  /// Shows what `ShownSeason::Current` answers. `newProgressTier` is the one to celebrate, or -1.
  void Init(int newProgressTier);
};
