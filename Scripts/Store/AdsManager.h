#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

/// Places where an advertisement can be shown.
ENUM(AdPlacement, NONE = 0, POSTWIN_INTERSTITIAL = 6)

struct AdsManagerUpdateEvent : GameEvent {
  INNER_ENUM(Status, NONE, READY, OPENED, REWARDED, CLOSED, ERROR_LOAD, ERROR_DISPLAY)
  ::AdPlacement AdPlacement = ::AdPlacement::NONE;
  Status AdStatus = Status::NONE;
};

/// Loads and shows advertisements. The application root owns it.
class AdsManager : public Counted {
 public:
  void Init() {}
  static bool IsReady() { return false; }
  void RequestAd(AdPlacement placement) {}
  /// Does nothing, and tells nothing, when none is ready.
  void ShowAd(AdPlacement placement) {}
};
