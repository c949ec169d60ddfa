#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

/// Flies coins from a chat entry to a counter, even if the entry is removed meanwhile. The player
/// already has them. The callback runs in any case.
void FlyEarnedCoins(const SceneObject& from, int coins, std::function<void()> callback = {});
