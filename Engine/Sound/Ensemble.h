#pragma once

struct SoundClip;

/// What the sources that play one clip know of each other: which of its takes is next, and how many
/// sound at once.
namespace Ensemble {

/// For a start now: not the last one again, or for a clip that climbs, the one above it.
int NextTake(const SoundClip& clip);

void Join(const SoundClip& clip);
void Leave(const SoundClip& clip);
/// What each of them is multiplied with: many equal sounds are hardly louder than two.
float Share(const SoundClip& clip);

}  // namespace Ensemble
