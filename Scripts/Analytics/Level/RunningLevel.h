#pragma once

#include <string>

#include "Scripts/Analytics/EventParams.h"

struct LevelEvent;

/// The parameters of the running level, in four lists that grow while it is played. Its records are
/// copies of these.
struct RunningLevel {
  EventParams Level, Bonus, Variant, OutOfMovesScreen;

  /// Notes that the player had help.
  void MarkAssisted();
  void SetMovesMade(const LevelEvent& event);
  void SetMovesRemaining(const LevelEvent& event);
  /// Sets what is still to collect.
  void UpdateObjectives();
  /// The lists get the types "OutOfMoves", "OutOfMoves_bonus" and "OutOfMoves_variant".
  void NameRecords(const std::string& type);
  /// Sets the seconds played. Keeps the level's start, which may still be needed.
  void SetPlayTime();
};

/// "obj_0": 12, for each objective of the running session.
void AddObjectives(EventParams& params, const char* prefix = "obj_");
