#pragma once

#include <string>

struct StoreItem;

/// Gives the player a free bundle, such as a prize, and reports it to the analytics. Returns null
/// if the catalogue lacks it. The caller saves.
const StoreItem* GiveFreeBundle(const std::string& bundleId, int bonusCoins = 0);
