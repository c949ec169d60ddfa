#pragma once

#include <string>
#include <string_view>

#include "Engine/Scene/World.h"
#include "Engine/Tasks/Task.h"

/// Loads scene files and unloads scenes. Both take effect at the end of a frame; awaiting them ends
/// after that.
namespace Scenes {

enum class Mode { Alone, Beside };

/// Loading alone removes all other scenes first, but for what persists, and stops all loads under
/// way. The new scene becomes the active one when it is alone. A scene that is missing or broken is
/// logged; the task ends as failed.
Task<> Load(std::string name, Mode mode = Mode::Alone);
Task<> Unload(std::string name);
bool IsLoaded(std::string_view name);
bool IsLoading();

/// For the frame loop.
void TakeEffect();
void Clear();

}  // namespace Scenes
