#include "Scripts/Analytics/OfferAnalytics.h"

#include <algorithm>

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Sales/SalesProgressData.h"

namespace {

using Record = AnalyticsEventType;
using Bundles = std::vector<std::string>;

void RecordAutomaticSale(Record type, std::int64_t duration, int level, const std::string& bundle) {
  AnalyticsManager::RecordEvent(
      type, {{"sale_duration_sec", duration}, {"unlock_level_id", level}, {"bundle_id", bundle}});
}

void RecordLockedOffer(const char* eventType, const std::string& bundleName,
                       const std::string& saleId) {
  AnalyticsManager::RecordEvent(
      Record::locked_offer_sale,
      {{"event_type", eventType}, {"bundle_name", bundleName}, {"sale_id", saleId}});
}

}  // namespace

void AnalyticsManager::RecordHyperlinkCampaignShow(const std::string& campaignId) {
  RecordEvent(Record::hyperlink_campaign_show, {{"campaign_id", campaignId}}, false, false);
}
void AnalyticsManager::RecordHyperlinkCampaignPopupClick(const std::string& campaignId,
                                                         const std::string& eventType) {
  RecordEvent(Record::hyperlink_campaign_popup_click,
              {{"campaign_id", campaignId}, {"event_type", eventType}}, false, false);
}

void AnalyticsManager::RecordIapEventSale(const std::string& bundleId, const std::string& saleId) {
  auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(saleId);
  const SalesProgressData* progress = sale && sale->IsRunning() ? sale->Progress() : nullptr;
  if (!progress) return;
  ValueMap parameters{{"sale_id", saleId}, {"bundle_purchased", bundleId}};
  for (const std::string& bundle : progress->SelectedSaleBundles.value_or(Bundles())) {
    bool isBought = std::ranges::count(progress->PurchasedBundles, bundle) > 0;
    parameters[bundle] = TrueOrFalse(isBought);
  }
  RecordEvent(Record::iap_sale_event, std::move(parameters));
}

void AnalyticsManager::RecordAutomaticSaleStart(std::int64_t duration, int level,
                                                const std::string& bundle) {
  RecordAutomaticSale(Record::automatic_sale_start, duration, level, bundle);
}
void AnalyticsManager::RecordAutomaticSalePurchased(std::int64_t duration, int level,
                                                    const std::string& bundle) {
  RecordAutomaticSale(Record::automatic_sale_purchased, duration, level, bundle);
}

void AnalyticsManager::RecordLockedOfferSaleStart(const std::string& saleId) {
  RecordLockedOffer("start", "", saleId);
}
void AnalyticsManager::RecordLockedOfferSalePurchased(const std::string& bundleName,
                                                      const std::string& saleId) {
  RecordLockedOffer("purchase", bundleName, saleId);
}
