#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"

/// Stands in for the phone's keyboard where the game wants a line without having a field for it: a
/// bar at the lower edge of the screen.
namespace TextBar {

/// The line, or none if the player cancels it. The bar goes with whoever awaits it.
Task<std::optional<std::string>> Ask(std::string text = "", int limit = 0);
bool IsOpen();

}  // namespace TextBar
