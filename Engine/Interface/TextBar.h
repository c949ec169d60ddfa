#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Tasks/Task.h"

/// Stands in for the phone's keyboard where the game wants a line without having a field for it: a
/// bar at the lower edge of the screen.
namespace TextBar {

/// Whether the player is done, by the Return key or a touch on `send`. `write` hears each change,
/// so that nothing is lost however the bar goes; Escape brings the old text back. The bar goes with
/// whoever awaits it.
Task<bool> Ask(std::string text, int limit, std::function<void(const std::string&)> write,
               Ref<SceneObject> send = nullptr);
bool IsOpen();

}  // namespace TextBar
