#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Tasks/Task.h"

/// Stands in for the phone's keyboard where the game wants a line without having a field for it: a
/// bar at the lower edge of the screen.
namespace TextBar {

/// What stands in the bar at the end; after Escape that is the text as it was before.
struct Line {
  std::string text;
  bool isDone = false;  ///< by the Return key, or by a touch on `done`
};

/// The bar goes with whoever awaits it.
Task<Line> Ask(std::string text = "", int limit = 0, Ref<SceneObject> done = nullptr);
bool IsOpen();

}  // namespace TextBar
