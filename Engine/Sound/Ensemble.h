#pragma once

struct SoundClip;

/// What the sources that play the same clip share: which of its takes is next, and how many play at
/// once.
namespace Ensemble {

/// The take for a new start: another one than the last or, for a clip that climbs, the next one up.
/// From the highest take, it climbs down again.
int NextTake(const SoundClip& clip);

void Join(const SoundClip& clip);
void Leave(const SoundClip& clip);
/// The factor for the volume of each source, so that many equal sounds are hardly louder than two.
float Share(const SoundClip& clip);

}  // namespace Ensemble
