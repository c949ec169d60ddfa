#pragma once

class BoardManager;

/// Lets climbing collectibles climb after a turn. No board has any yet.
namespace MovableClimberHelper {

inline bool ClimbersCanClimb(const BoardManager& manager) { return false; }
/// Answers the seconds of the longest climb.
inline float MoveAllClimbers(BoardManager& manager) { return 0; }

}  // namespace MovableClimberHelper
