#include "Scripts/Store/Shop/BundleContents.h"

#include "Scripts/App/Core/Constants.h"

BundleContents::BundleContents(const RewardMap& reward) {
  for (const auto& [itemId, amount] : reward) {
    if (itemId == Constants::HardCurrencyId)
      coins = amount;
    else
      items[itemId] = amount;
  }
}
