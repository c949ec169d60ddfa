#pragma once

#include <climits>
#include <span>
#include <string_view>

class SceneObject;

/// What the player takes whenever he sees it, and how often. Rows come by their weight: he takes
/// the first that is in sight.
struct Habit {
  static std::span<const Habit> All();
  /// What he leaves alone even if nothing else is there to press.
  static std::span<const std::string_view> Shunned();

  /// In place of a control: whatever the hand of a lesson points at.
  static constexpr std::string_view Hand = "Hand";

  bool IsUsedUp(int timesTaken) const { return timesTaken >= timesASitting; }

  std::string_view control;  ///< as `Handle::Is` has it
  int timesASitting = INT_MAX;
  bool (*when)(const SceneObject& control) = nullptr;
  bool endsSitting = false;  ///< when he has done it so often, he goes home and stops
  double patience = 0;       ///< for what leads away: seconds in which nothing else has come
};
