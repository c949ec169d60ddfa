#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Finds objects for tests and tools, by a name, or by a path that begins with a name or else with
/// the class of a component. The path begins at active objects, and may lead to hidden ones. It may
/// leave out objects between its steps.
std::vector<Ref<SceneObject>> FollowPath(std::string_view path);
