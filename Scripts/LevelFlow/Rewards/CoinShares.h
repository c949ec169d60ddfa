#pragma once

#include <vector>

/// What each of `coins` flying coins is worth: equal shares, and for the last one also the rest.
std::vector<int> CoinShares(int total, int coins);
/// One coin for each unit, up to eight coins.
std::vector<int> CoinShares(int total);
