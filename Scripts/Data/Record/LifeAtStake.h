#pragma once

/// The life that the running attempt at a level has cost. An attempt that began with unlimited
/// lives cost none, even if they have ended since.
namespace LifeAtStake {

/// Called when an attempt begins.
void Note(bool isSpent);
/// Whether a win gives the life back.
bool Exists();

}  // namespace LifeAtStake
