#pragma once

#include <string>

enum class BoosterType : int;

/// The ids under which the catalogue lists what the game sells and pays.
namespace GameStoreUtils {

std::string GetIAPBundleIdFromProductId(const std::string& productId);
std::string GetItemIdForBoosterType(BoosterType type);
std::string GetBundleIdForBoosterPack(BoosterType type);
/// The price rises with each further purchase in a level, up to the fifth.
std::string GetBundleIdForMovesPack(int retryNumber);
/// The level's own bundle if it has one, else that of all plain or all hard levels.
std::string GetBundleIdForLevelReward(int levelId);
/// The extra coins that a hard level pays; never below 0.
int HardCurrencyRewardDifferenceBetweenNormalAndHardLevel();
/// Coins for the moves that a win has left over.
int GetLevelSuccessCurrencyBonus(int remainingMoves);

}  // namespace GameStoreUtils
