#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/LiveEvents/Hub/EventInfoPanel.h"

class InfoEventHandler;

/// The progress event's panel before a level. Fills up with the won levels.
class ProgressEventInfo : public EventInfoPanel {
  FIELDS(EventInfoPanel, _progressFill, _progressRange)

 public:
  void Init(InfoEventHandler* handler);

 private:
  Ref<Image> _progressFill;
  Vector2 _progressRange{0, 1};  // how much is filled at the start, and at the end
};

/// The panel with cookies.
class ProgressRepeatableEventInfo : public ProgressEventInfo {
  FIELDS(ProgressEventInfo)
};
