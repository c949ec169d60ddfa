#include "Scripts/Analytics/App/AttributionAnalytics.h"

#include "Engine/Content/Asset.h"
#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

namespace AnalyticsManager {
namespace {

std::map<int, std::string> levelAttributionTokens;
const Reset resetAttributionAnalytics([] { levelAttributionTokens.clear(); });

std::string TokenOf(AttributionToken event) {
  auto settings = Assets::Get<Value>("ServiceSettings");
  return settings ? (*settings)["attributionTokens"][ToText(event)].ToText() : "";
}

/// Logs a failure of the kit, which must not reach the caller.
template <class Call>
void Try(const std::string& what, Call call) {
  try {
    call();
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("{0} exception: {1}", what, error.what()));
  }
}

/// Null, and logged, if the store does not sell the product.
const StoreProduct* FindProduct(const std::string& productId) {
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(productId);
  if (!product) DebugLog::LogError("StoreProduct not found: " + productId);
  return product;
}

}  // namespace

void TrackAttributionEvent(const std::string& eventToken, const AttributionParams& eventParams) {
  if (eventToken.empty()) return;
  Try("TrackAttributionEvent " + eventToken, [&] {
    AttributionKit::Instance().TrackEvent(
        {.token = eventToken, .callbackParameters = eventParams, .partnerParameters = eventParams});
  });
}

void TrackAttributionEvent(AttributionToken event, const AttributionParams& eventParams) {
  TrackAttributionEvent(TokenOf(event), eventParams);
}

// What the player has paid.

void TrackAttributionRevenue(const std::string& productId, const std::string& transactionId) {
  if (!SDKManager::Exists() || !SDKManager::Instance()->IsAttributionEnabled()) return;
  if (transactionId.empty())
    return DebugLog::LogWarning("Transaction id is null or empty: " + transactionId);
  const StoreProduct* product = FindProduct(productId);
  if (!product) return;
  Try("TrackAttributionRevenue", [&] {
    AttributionKit::Instance().TrackEvent(
        {.token = TokenOf(PURCHASE_EVENT_TOKEN),
         .revenue = {{product->PriceDecimal.ToDouble(), product->CurrencyCode}},
         .transactionId = transactionId});
  });
}

void TrackFBRevenue(const std::string& productId, const std::string& context) {
  if (!IsFeatureOn(FeatureGates::FeatureType::TRACK_FB_REVENUE)) {
    return;
  }
  if (productId.empty()) return DebugLog::LogError("Product id is null or empty.");
  const StoreProduct* product = FindProduct(productId);
  if (!product) return;
  Try("TrackFBRevenue", [&] {
    HostedServices::Instance().Social().LogPurchase(
        product->PriceDecimal.ToDouble(), product->CurrencyCode,
        {{"product_id", productId}, {"context", context}});
  });
}

// Milestones.

void SetAttributionTokens(const std::map<int, std::string>& tokensByLevel) {
  levelAttributionTokens = tokensByLevel;
}

void TrackAttributionLevelComplete(int levelId) {
  TrackAttributionEvent(LEVEL_COMPLETE_EVENT_TOKEN, {{"level_id", ToText(levelId)}});
  if (auto token = levelAttributionTokens.find(levelId); token != levelAttributionTokens.end())
    TrackAttributionEvent(token->second);
}

void TrackAttributionTutorialEvent(const std::string& tutorialName) {
  TrackAttributionEvent(TUTORIAL_COMPLETE_EVENT_TOKEN, {{"tutorial_name", tutorialName}});
}

void TrackAttributionD0CoinSpendEvent(int index) {
  TrackAttributionEvent(index == 0 ? D0_COIN_SPEND_TOKEN : SECOND_D0_COIN_SPEND_TOKEN);
}

void TrackAttributionBoosterUsageEvent(int tier) {
  TrackAttributionEvent(tier == 0 ? FIRST_TIER_BOOSTER_USE_TOKEN : SECOND_TIER_BOOSTER_USE_TOKEN);
}

void TrackAttributionExtraMovesEvent(int tier) {
  TrackAttributionEvent(tier == 0 ? FIRST_TIER_EXTRA_MOVE_TOKEN : SECOND_TIER_EXTRA_MOVE_TOKEN);
}

void TrackAttributionStoreOpen() { TrackAttributionEvent(STORE_OPEN_TOKEN); }

// What attribution tells the game.

void RecordAttributionEvent(const Attribution& attribution) {
  UserPropertiesManager::SetAttributionProperties(attribution);
  RecordEvent(trackerAttribution,
              {{"acquisitionChannel", attribution.network + "-" + attribution.campaign},
               {"trkAttrActivityKind", "UNKNOWN"},
               {"trkAttrAdgroup", attribution.adgroup},
               {"trkAttrCampaign", attribution.campaign},
               {"trkAttrClickLabel", attribution.clickLabel},
               {"trkAttrCreative", attribution.creative},
               {"trkAttrDeviceId", attribution.deviceId},
               {"trkAttrNetwork", attribution.network},
               {"trkAttrTrackerToken", attribution.trackerToken}},
              false);
}

}  // namespace AnalyticsManager
