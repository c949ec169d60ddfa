#include "Scripts/Data/Economy/FreeBundle.h"

#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

const StoreItem* GiveFreeBundle(const std::string& bundleId, int bonusCoins) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  if (!bundle) return nullptr;
  PlayerPersistenceManager::Instance()->ApplyRewardFromBundle(bundle, bonusCoins);
  AnalyticsManager::RecordPurchaseBundle(bundleId, bonusCoins, "");
  return bundle;
}
