#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Time/Clock.h"

/// How long the player has played without a connection. The application root owns it.
class OfflineManager : public Counted {
 public:
  void StartOfflineSessionTimer() { _offlineSessionStart = Clock::SinceStart(); }

 private:
  double _offlineSessionStart = 0;
};
