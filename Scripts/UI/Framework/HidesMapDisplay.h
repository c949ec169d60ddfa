#pragma once

/// A popup that hides the map's head-up display while it is open, and shows it when it closes.
class HidesMapDisplay {
 public:
  virtual ~HidesMapDisplay() = default;
  /// False before the popup hides the display, and once it has shown it again.
  virtual bool IsHidingMapDisplay() const = 0;
};
