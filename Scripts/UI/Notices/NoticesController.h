#pragma once

#include "Scripts/App/Core/Events.h"

/// The column of notices in the map's head-up display.
class NoticesController : public Component {
  FIELDS(Component)

 public:
  struct DownloadNoticeEvent : GameEvent {
    bool Enable = false;
  };
  struct FacebookNoticeEvent : GameEvent {
    bool Enable = false;
  };
};
