#pragma once

#include <string_view>

/// The mixer: groups of sounds with a volume in decibels, and snapshots that move several volumes
/// over a time. Both stand in Content/Data/Mixer.json.
namespace Mixer {

constexpr float Silence = -80;  ///< decibels from which on nothing is heard

void SetVolume(std::string_view group, float decibels);
float Volume(std::string_view group);
/// What a sound of the group is multiplied with.
float Gain(std::string_view group);
void MoveTo(std::string_view snapshot, float seconds);

/// Every sound stands still, whatever starts meanwhile too.
void PauseAll(bool paused);
bool IsPaused();

/// For the frame loop.
void Update();

}  // namespace Mixer
