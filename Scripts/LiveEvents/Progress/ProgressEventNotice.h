#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/LiveEvents/Hub/LevelEventNotice.h"

struct ProgressEventUpdate;

/// The progress event's notice. Fills up with the won levels.
class ProgressEventNotice : public LevelEventNotice {
  FIELDS(LevelEventNotice, _progressFill, _progressRange)

 protected:
  void OnActivated() override;
  Ref<EventFamily> Family() const override;
  void Refresh() override;
  void OpenPopup() override;

 private:
  void OnEventUpdate(const ProgressEventUpdate& event);

  Ref<Image> _progressFill;
  Vector2 _progressRange{0, 1};  // how much is filled at the start, and at the end
};

/// The notice with cookies.
class ProgressRepeatableEventNotice : public ProgressEventNotice {
  FIELDS(ProgressEventNotice)
};
