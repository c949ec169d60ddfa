#pragma once

#include <cstdint>
#include <string>

/// What link campaigns and the offer for lapsed payers report.
namespace AnalyticsManager {

void RecordHyperlinkCampaignShow(const std::string& campaignId);
void RecordHyperlinkCampaignPopupClick(const std::string& campaignId, const std::string& eventType);

/// `duration` in seconds.
void RecordAutomaticSaleStart(std::int64_t duration, int level, const std::string& bundle);
void RecordAutomaticSalePurchased(std::int64_t duration, int level, const std::string& bundle);
void RecordLockedOfferSaleStart(const std::string& saleId);
void RecordLockedOfferSalePurchased(const std::string& bundleName, const std::string& saleId);

}  // namespace AnalyticsManager
