#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"
#include "Scripts/UI/Notices/TimerNotice.h"

/// The notice of a family of live events. Counts down to the end of its event, also in the preview.
class FamilyNotice : public TimerNotice {
  FIELDS(TimerNotice, _timeLeft)

 protected:
  void OnActivated() override;
  void SetTimerText(const std::string& text) override;

  /// None before `PlayerEventManager` exists.
  virtual Ref<EventFamily> Family() const = 0;

  /// Zero without a current event.
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override {
    return Family() && (Family()->IsEventActive() || Family()->IsPreviewActive());
  }

 private:
  Ref<Text> _timeLeft;
};
