#pragma once

/// The life that the running attempt at a level has cost. None is spent while lives are endless,
/// and those may have begun or ended since.
namespace LifeAtStake {

/// When an attempt begins.
void Note(bool isSpent);
/// Whether only a win brings it back.
bool Exists();

}  // namespace LifeAtStake
