#include "Scripts/Data/Economy/FreeBundle.h"

#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"

const StoreItem* GiveFreeBundle(const std::string& bundleId, int bonusCoins) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  if (!bundle) return nullptr;
  ThePlayer().ApplyRewardFromBundle(bundle, bonusCoins);
  AnalyticsManager::RecordPurchaseBundle(bundleId, bonusCoins, "");
  return bundle;
}
