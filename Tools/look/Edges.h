#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Finds pictures and words on a control that miss taps near one of their edges. Returns sentences.
std::vector<std::string> DeadEdgesOn(const SceneObject& control);
