#pragma once

#include <string_view>

/// The mixer: groups of sounds with a volume in decibels, and snapshots that move several volumes
/// over a time. Both stand in Content/Data/Mixer.json.
namespace Mixer {

constexpr float Silence = -80;  ///< decibels from which on nothing is heard

void SetVolume(std::string_view group, float decibels);
float Volume(std::string_view group);
/// The factor for the volume of a sound in the group.
float Gain(std::string_view group);
void MoveTo(std::string_view snapshot, float seconds);

/// Pauses all sounds, even those that start meanwhile.
void PauseAll(bool paused);
bool IsPaused();

/// Called by the frame loop.
void Update();

}  // namespace Mixer
