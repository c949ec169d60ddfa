#include "Scripts/Analytics/Store/SpendingAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/SalesProgressData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/Sales/SalesManager.h"

void AnalyticsManager::RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend) {
  const ExperimentManager& remote = ExperimentManager::Instance();
  std::string tiers;
  for (int tier : remote.MaxSpendAdjustmentTiers())
    tiers += (tiers.empty() ? "" : ",") + ToText(tier);
  RecordEvent(max_spend_update,
              {{"updated_from_iap", TrueOrFalse(updatedFromIap)},
               {"old_max_spend", oldMaxSpend},
               {"last_update_time", PlayerRecord().lastMaxSpendUpdateTime},
               {"hours_frequency_to_decrease", remote.HoursFrequencyToDecreaseMaxSpend()},
               {"max_spend_tiers", tiers}});
}

void AnalyticsManager::RecordIapEventSale(const std::string& purchasedBundleName,
                                          const std::string& salesId) {
  auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(salesId);
  const SalesProgressData* progress = sale && sale->IsRunning() ? sale->Progress() : nullptr;
  if (!progress) return;
  EventParams params{{"sale_id", salesId}, {"bundle_purchased", purchasedBundleName}};
  if (progress->SelectedSaleBundles) {
    for (const std::string& bundle : *progress->SelectedSaleBundles)
      params[bundle] = TrueOrFalse(ListExtensions::Contains(progress->PurchasedBundles, bundle));
  }
  RecordEvent(iap_sale_event, std::move(params));
}
