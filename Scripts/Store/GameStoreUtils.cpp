#include "Scripts/Store/GameStoreUtils.h"

#include <algorithm>
#include <cmath>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"

namespace GameStoreUtils {

std::string GetIAPBundleIdFromProductId(const std::string& productId) {
  return StringExtensions::ToUpper(productId.substr(productId.rfind('.') + 1));
}

std::string GetItemIdForBoosterType(BoosterType type) { return ToText(type); }

std::string GetBundleIdForBoosterPack(BoosterType type) { return ToText(type) + "_BUNDLE"; }

std::string GetBundleIdForMovesPack(int retryNumber) {
  constexpr int DearestPack = 5;
  return Format("FIVE_MOVES_{0}", std::min(retryNumber, DearestPack));
}

std::string GetBundleIdForLevelReward(int levelId) {
  std::string common = LevelManager::IsHardLevel(levelId) ? Constants::HardLevelRewardBundleId
                                                          : Constants::LevelRewardBundleId;
  std::string own = Format("{0}_{1}", common, levelId);
  return EconomyManager::Instance().BundleExists(own) ? own : common;
}

int HardCurrencyRewardDifferenceBetweenNormalAndHardLevel() {
  const StoreItem* plain = EconomyManager::Instance().GetBundleInfo(Constants::LevelRewardBundleId);
  const StoreItem* hard =
      EconomyManager::Instance().GetBundleInfo(Constants::HardLevelRewardBundleId);
  if (!plain || !hard) return 0;
  return std::max(0, hard->GetBundleHardCurrencyReward() - plain->GetBundleHardCurrencyReward());
}

int GetLevelSuccessCurrencyBonus(int remainingMoves) {
  return static_cast<int>(
      std::ceil(static_cast<double>(remainingMoves) / Constants::MoveRemainingPerBonusCurrency));
}

}  // namespace GameStoreUtils
