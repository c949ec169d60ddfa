#pragma once

#include <vector>

/// What each of so many flying coins is worth: equal shares, and the last one takes the rest too.
std::vector<int> CoinShares(int total, int coins);
/// One coin for each unit, up to eight coins.
std::vector<int> CoinShares(int total);
