#pragma once

#include <vector>

/// What each flying coin is worth: equal shares, the last one with the rest.
std::vector<int> CoinShares(int total, int coins);
/// One coin for each unit, up to eight coins.
std::vector<int> CoinShares(int total);
