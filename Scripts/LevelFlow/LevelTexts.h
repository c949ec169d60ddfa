#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class ObjectiveCounts;

// What the popups before and after a level say of it.

/// "Level 24", or that it is a hard one.
std::string LevelTitle(int levelId);
/// One item for each, with a check mark where none is left.
void ShowGoals(const ObjectiveCounts& goals, const Ref<SceneObject>& parent);
