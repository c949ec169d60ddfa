#pragma once

#include <map>
#include <string>

#include "Engine/Data/Enum.h"

struct Attribution;

/// The milestones that install attribution counts. Each has a token in the service's account, under
/// "attributionTokens" in `ServiceSettings.json`.
ENUM(AttributionToken, PURCHASE_EVENT_TOKEN, NEW_SESSION_EVENT_TOKEN, FIRST_TIME_PLAYER_EVENT_TOKEN,
     LEVEL_COMPLETE_EVENT_TOKEN, TUTORIAL_COMPLETE_EVENT_TOKEN, STARTER_BUNDLE_EVENT_TOKEN,
     D0_COIN_SPEND_TOKEN, SECOND_D0_COIN_SPEND_TOKEN, FIRST_TIER_BOOSTER_USE_TOKEN,
     SECOND_TIER_BOOSTER_USE_TOKEN, FIRST_TIER_EXTRA_MOVE_TOKEN, SECOND_TIER_EXTRA_MOVE_TOKEN,
     TEAM_ORDER_COMPLETED_TOKEN, STORE_OPEN_TOKEN)

/// What ties the player to the campaign that has brought him, and what he has paid since.
namespace AnalyticsManager {

using enum AttributionToken;
using AttributionParams = std::map<std::string, std::string>;

/// Nothing happens for an empty token.
void TrackAttributionEvent(const std::string& eventToken,
                           const AttributionParams& eventParams = {});
void TrackAttributionEvent(AttributionToken event, const AttributionParams& eventParams = {});

// What the player has paid; the purchase log of the social network wants it too.
void TrackAttributionRevenue(const std::string& productId, const std::string& transactionId);
void TrackFBRevenue(const std::string& productId, const std::string& context);

/// Levels with a token of their own, in place of those before.
void SetAttributionTokens(const std::map<int, std::string>& tokensByLevel);
void TrackAttributionLevelComplete(int levelId);
void TrackAttributionTutorialEvent(const std::string& tutorialName);
void TrackAttributionD0CoinSpendEvent(int index);
void TrackAttributionBoosterUsageEvent(int tier);
void TrackAttributionExtraMovesEvent(int tier);
void TrackAttributionStoreOpen();

/// What has led to this installation is known.
void RecordAttributionEvent(const Attribution& attribution);

}  // namespace AnalyticsManager
