#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

/// Coins that the chat has earned the player fly to a counter, one by one. They have been paid
/// already, and fly on when their entry goes. The callback comes in any case.
void FlyEarnedCoins(const SceneObject& from, int coins, std::function<void()> callback = {});
