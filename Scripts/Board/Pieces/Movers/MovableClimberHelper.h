#pragma once

class BoardManager;

/// Lets climbing collectibles climb after a turn.
namespace MovableClimberHelper {

bool ClimbersCanClimb(const BoardManager& manager);
/// The highest climbs first. Returns the seconds of the longest climb.
float MoveAllClimbers(BoardManager& manager);

}  // namespace MovableClimberHelper
