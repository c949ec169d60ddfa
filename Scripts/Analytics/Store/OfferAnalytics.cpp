#include "Scripts/Analytics/Store/OfferAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace {

using Record = AnalyticsEventType;

void RecordAutomaticSale(Record type, std::int64_t duration, int level, const std::string& bundle) {
  AnalyticsManager::RecordEvent(
      type, {{"sale_duration_sec", duration}, {"unlock_level_id", level}, {"bundle_id", bundle}});
}

void RecordLockedOffer(const char* eventType, const std::string& bundleName,
                       const std::string& saleId) {
  AnalyticsManager::RecordEvent(
      AnalyticsManager::locked_offer_sale,
      {{"event_type", eventType}, {"bundle_name", bundleName}, {"sale_id", saleId}});
}

}  // namespace

void AnalyticsManager::RecordHyperlinkCampaignShow(const std::string& campaignId) {
  RecordEvent(hyperlink_campaign_show, {{"campaign_id", campaignId}}, false, false);
}
void AnalyticsManager::RecordHyperlinkCampaignPopupClick(const std::string& campaignId,
                                                         const std::string& eventType) {
  RecordEvent(hyperlink_campaign_popup_click,
              {{"campaign_id", campaignId}, {"event_type", eventType}}, false, false);
}

void AnalyticsManager::RecordAutomaticSaleStart(std::int64_t duration, int level,
                                                const std::string& bundle) {
  RecordAutomaticSale(automatic_sale_start, duration, level, bundle);
}
void AnalyticsManager::RecordAutomaticSalePurchased(std::int64_t duration, int level,
                                                    const std::string& bundle) {
  RecordAutomaticSale(automatic_sale_purchased, duration, level, bundle);
}

void AnalyticsManager::RecordLockedOfferSaleStart(const std::string& saleId) {
  RecordLockedOffer("start", "", saleId);
}
void AnalyticsManager::RecordLockedOfferSalePurchased(const std::string& bundleName,
                                                      const std::string& saleId) {
  RecordLockedOffer("purchase", bundleName, saleId);
}
