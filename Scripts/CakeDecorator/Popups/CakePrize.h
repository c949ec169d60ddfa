#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Core/RewardMap.h"

/// Shows what the decorator has paid, in its own box. `title` is as the player reads it.
void ShowCakePrize(const RewardMap& prize, const std::string& title,
                   std::function<void()> onClosed);
