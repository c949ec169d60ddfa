#include "Scripts/LevelFlow/Rewards/CoinShares.h"

#include <algorithm>

constexpr int MostCoinsOfAWin = 8;

std::vector<int> CoinShares(int total, int coins) {
  if (total < 1 || coins < 1) return {};
  std::vector<int> shares(coins, total / coins);
  shares.back() += total % coins;
  return shares;
}

std::vector<int> CoinShares(int total) {
  return CoinShares(total, std::min(total, MostCoinsOfAWin));
}
