#pragma once

#include <cstdint>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Records.h"

/// A reward for players who were long away. The application root owns it.
class WelcomeBackFeature : public Counted {
 public:
  /// The remote value "welcomeBack".
  struct Config {
    std::int64_t inactiveDurationMs = 0, inactiveCooldownMs = 0;
    RECORD(inactiveDurationMs, inactiveCooldownMs)
  };

  bool IsAvailable() const { return false; }
  void Refresh() {}
};
