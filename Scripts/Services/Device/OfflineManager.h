#pragma once

#include <optional>

#include "Engine/Core/Counted.h"

struct NetworkStatusChangedEvent;

/// Reports how long the player has played without a connection. `GameManager` owns it.
class OfflineManager : public Counted {
 public:
  static OfflineManager& Instance();

  OfflineManager();
  ~OfflineManager() override;

  void StartOfflineSessionTimer();
  void RecordOfflineSessionTime(bool available);

 private:
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);

  std::optional<double> _offlineSessionTime;  // when it began; none while nothing is timed
};
