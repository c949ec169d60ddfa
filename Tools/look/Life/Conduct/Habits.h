#pragma once

#include <climits>
#include <span>
#include <string_view>

class SceneObject;

/// A control that the player presses when it is in sight, and how often. The first row in sight
/// counts.
struct Habit {
  static std::span<const Habit> All();
  /// What the player never presses.
  static std::span<const std::string_view> Shunned();

  /// In place of a control: whatever the hand of a lesson points at.
  static constexpr std::string_view Hand = "Hand";

  bool IsUsedUp(int timesTaken) const { return timesTaken >= timesASitting; }

  std::string_view control;  ///< a path for `Handle::Is`
  int timesASitting = INT_MAX;
  bool (*when)(const SceneObject& control) = nullptr;
  bool endsSitting = false;  ///< once used up, the player goes home and stops
  double patience = 0;       ///< for ways out: seconds in which nothing else has come
};
