#pragma once

#include <climits>
#include <span>
#include <string_view>

/// What the player takes whenever he sees it, and how often. Rows come by their weight: he takes
/// the first that is in sight.
struct Habit {
  static std::span<const Habit> All();
  /// What he leaves alone even if nothing else is there to press.
  static std::span<const std::string_view> Shunned();

  std::string_view control;  ///< as `Handle::Is` has it
  int timesASitting = INT_MAX;
  bool (*when)() = nullptr;
  bool endsSitting = false;  ///< when he has done it so often, he goes home and stops
};
