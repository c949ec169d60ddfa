#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// The pictures and words on a control that look as if they answered, and do not near one of their
/// edges: as sentences.
std::vector<std::string> DeadEdgesOn(const SceneObject& control);
