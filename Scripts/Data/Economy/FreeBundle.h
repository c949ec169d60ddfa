#pragma once

#include <string>

struct StoreItem;

/// Pays a bundle that costs nothing, such as a prize, and records it. Answers none, and pays
/// nothing, if the catalogue lacks it. The caller saves.
const StoreItem* GiveFreeBundle(const std::string& bundleId, int bonusCoins = 0);
