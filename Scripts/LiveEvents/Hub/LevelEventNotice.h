#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

/// The notice of an event that counts won levels: shows how far the player has come, from the
/// preview on, and opens the event's popup.
class LevelEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _timeLeft)
  METHODS(OnButtonPressed)

 public:
  void DelayedEnter() override;
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  void SetTimerText(const std::string& text) override;
  /// Also while it is only in sight.
  bool IsNoticeValid() const override;

  /// Shows the player's progress; called again whenever that changes.
  virtual void Refresh() = 0;
  virtual void OpenPopup() = 0;

 private:
  Ref<Text> _timeLeft;
};
