#pragma once

#include "Engine/Tasks/Task.h"

/// Whoever goes on before the village has given him its booster gets it here, before the level in
/// which that helps. Ends when he has seen it; at once when there is nothing to give.
Task<> GiveBoosterOf(int levelId);
