#pragma once

#include <string>
#include <string_view>

#include "Engine/Scene/World.h"
#include "Engine/Tasks/Task.h"

/// Loads scene files and unloads scenes. Both take effect at the end of a frame; who awaits them
/// goes on after that. They happen also when nobody waits any more.
namespace Scenes {

enum class Mode {
  Alone,   ///< in place of all other scenes, but for what persists; it becomes the active one
  Beside,  ///< the others
};

/// At the end of the running frame. Loading alone ends all loads under way; who awaits those ends
/// too. A scene that is missing or broken is logged, changes nothing, and its task fails.
Task<> Load(std::string name, Mode mode = Mode::Alone);
/// The same, but its file is read beside the frames.
Task<> LoadInBackground(std::string name, Mode mode = Mode::Alone);
Task<> Unload(std::string name);
bool IsLoaded(std::string_view name);
bool IsLoading();

/// For the frame loop.
void TakeEffect();

}  // namespace Scenes
