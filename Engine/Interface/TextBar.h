#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Tasks/Task.h"

/// A bar at the lower edge of the screen that stands in for the phone's keyboard, where the game
/// asks for a line but has no field for it.
namespace TextBar {

/// Returns whether the player is done, by the Return key or a touch on `send`. `write` gets each
/// change, so nothing is lost however the bar closes. Escape restores the old text. The bar closes
/// when the task is stopped.
Task<bool> Ask(std::string text, int limit, std::function<void(const std::string&)> write,
               Ref<SceneObject> send = nullptr);
bool IsOpen();

}  // namespace TextBar
