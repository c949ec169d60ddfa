#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Pictures and words on a control that miss taps near an edge, as sentences.
std::vector<std::string> DeadEdgesOn(const SceneObject& control);
