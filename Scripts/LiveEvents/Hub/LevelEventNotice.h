#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

/// The notice of an event that counts won levels. Shows the player's progress and opens the event's
/// popup.
class LevelEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice)
  METHODS(OnButtonPressed)

 public:
  void DelayedEnter() override;
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  /// True even before the player can join.
  bool IsNoticeValid() const override;

  /// Shows the player's progress. Called whenever the notice appears.
  virtual void Refresh() = 0;
  virtual void OpenPopup() = 0;
};
