#pragma once

#include <string>

#include "Scripts/Analytics/EventParams.h"

struct LevelEvent;

/// What is told of the running level, in the four lists that its records are copies of. They fill
/// up while it is played.
struct RunningLevel {
  EventParams Level, Bonus, Variant, OutOfMovesScreen;

  /// The player has had help.
  void MarkAssisted();
  void SetMovesMade(const LevelEvent& event);
  void SetMovesRemaining(const LevelEvent& event);
  /// Sets what is still to collect.
  void UpdateObjectives();
  /// The lists say "OutOfMoves", "OutOfMoves_bonus" and "OutOfMoves_variant".
  void NameRecords(const std::string& type);
  /// In seconds; the level's start may still be needed.
  void SetPlayTime();
};

/// "obj_0": 12, for each objective of the running session.
void AddObjectives(EventParams& params, const char* prefix = "obj_");
