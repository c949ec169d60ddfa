#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Core/RewardMap.h"

/// Shows a paid prize in the decorator's own box. `title` is already translated.
void ShowCakePrize(const RewardMap& prize, const std::string& title,
                   std::function<void()> onClosed);
