#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class ObjectiveCounts;

// What the popups before and after a level say of it, and of the player.

/// "Level 24", or that it is a hard one.
std::string LevelTitle(int levelId);
/// How many lives the player has, or the sign for lives without end.
std::string LivesText();
/// One item for each, with a check mark where none is left.
void ShowGoals(const ObjectiveCounts& goals, const Ref<SceneObject>& parent);
