#pragma once

#include <string>
#include <string_view>

#include "Engine/Scene/World.h"
#include "Engine/Tasks/Task.h"

/// Loads and unloads scenes. Both take effect at the end of a frame, even if no task awaits them
/// any more. Tasks that await them resume after that.
namespace Scenes {

enum class Mode {
  Alone,   ///< replaces all other scenes, except what persists; becomes the active scene
  Beside,  ///< joins the other scenes
};

/// Loads at the end of the running frame. Loading alone ends all other loads under way, and the
/// tasks that await them. If the scene is missing or broken, this is logged, nothing changes, and
/// the task fails.
Task<> Load(std::string name, Mode mode = Mode::Alone);
/// Like `Load`, but reads the file in the background.
Task<> LoadInBackground(std::string name, Mode mode = Mode::Alone);
Task<> Unload(std::string name);
bool IsLoaded(std::string_view name);
bool IsLoading();

/// Called by the frame loop.
void TakeEffect();

}  // namespace Scenes
