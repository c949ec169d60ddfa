#pragma once

#include "Engine/Tasks/Task.h"

/// Gives the booster that this level introduces, unless the village has given it. Ends when its
/// tutorial is over, or at once without one.
Task<> GiveBoosterOf(int levelId);
