#pragma once

#include "Engine/Tasks/Task.h"

/// Gives the player the booster that this level introduces, if the village has not given it yet.
/// Ends when its lesson is over, or at once if there is nothing to give.
Task<> GiveBoosterOf(int levelId);
