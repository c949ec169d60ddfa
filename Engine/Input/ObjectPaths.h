#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// The objects that tests and tools mean by a name, or by a path that begins with a name or else
/// with the class of a component. It begins at active objects, and may lead to hidden ones. Between
/// its steps others may stand.
std::vector<Ref<SceneObject>> FollowPath(std::string_view path);
