#pragma once

#include <climits>
#include <span>
#include <string_view>

class SceneObject;

/// A control that the player presses whenever it is in sight, and how often. Of several in sight,
/// the player takes the first row's.
struct Habit {
  static std::span<const Habit> All();
  /// Controls that the player never presses, even if there is nothing else.
  static std::span<const std::string_view> Shunned();

  /// In place of a control: whatever the hand of a lesson points at.
  static constexpr std::string_view Hand = "Hand";

  bool IsUsedUp(int timesTaken) const { return timesTaken >= timesASitting; }

  std::string_view control;  ///< a path for `Handle::Is`
  int timesASitting = INT_MAX;
  bool (*when)(const SceneObject& control) = nullptr;
  bool endsSitting = false;  ///< when it is used up, the player goes home and stops
  double patience = 0;       ///< for ways out: seconds in which nothing else has come
};
