#pragma once

#include <functional>

/// Called when the player presses a live event's widget on a popup.
class InfoEventHandler {
 public:
  virtual ~InfoEventHandler() = default;
  virtual void OnProgressEventInfoPressed() = 0;
  virtual void OnHotStreakEventInfoPressed() = 0;
  virtual void OnGuildEventInfoPressed() = 0;
  virtual void OnFirstTryTreasuresInfoPressed() = 0;
  /// For all other events. Closes the popup, then opens the event.
  virtual void LeaveForEvent(std::function<void()> openEvent) = 0;
};
