#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

/// The notice of an event that counts won levels: shows how far the player has come, from the
/// preview on, and opens the event's popup.
class LevelEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice)
  METHODS(OnButtonPressed)

 public:
  void DelayedEnter() override;
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  /// Also while it is only in sight.
  bool IsNoticeValid() const override;

  /// Shows the player's progress; called again whenever that changes.
  virtual void Refresh() = 0;
  virtual void OpenPopup() = 0;
};
