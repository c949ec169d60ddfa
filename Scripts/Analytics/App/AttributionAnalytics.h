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

/// Links the player to the campaign that brought them, with their milestones and payments.
namespace AnalyticsManager {

using enum AttributionToken;
using AttributionParams = std::map<std::string, std::string>;

/// Does nothing if the token is empty.
void TrackAttributionEvent(const std::string& eventToken,
                           const AttributionParams& eventParams = {});
void TrackAttributionEvent(AttributionToken event, const AttributionParams& eventParams = {});

// Reports what the player has paid, to attribution or to the social network.
void TrackAttributionRevenue(const std::string& productId, const std::string& transactionId);
void TrackFBRevenue(const std::string& productId, const std::string& context);

/// Replaces the levels that have tokens of their own.
void SetAttributionTokens(const std::map<int, std::string>& tokensByLevel);
void TrackAttributionLevelComplete(int levelId);
void TrackAttributionTutorialEvent(const std::string& tutorialName);
void TrackAttributionD0CoinSpendEvent(int index);
void TrackAttributionBoosterUsageEvent(int tier);
void TrackAttributionExtraMovesEvent(int tier);
void TrackAttributionStoreOpen();

/// Called when it is known what led to this installation.
void RecordAttributionEvent(const Attribution& attribution);

}  // namespace AnalyticsManager
