#include "Scripts/Analytics/SocialAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"

void AnalyticsManager::RecordAuthEvent(const std::string& eventType, const SocialProfile& profile) {
  RecordEvent(AnalyticsEventType::auth_event, {{"auth_event_type", eventType},
                                               {"facebook_id", profile.facebookId},
                                               {"player_name", profile.playerName},
                                               {"email", profile.email},
                                               {"birthday", profile.birthday}});
}

void AnalyticsManager::RecordSocialEvent(const std::string& eventType,
                                         const SocialDetails& details) {
  RecordEvent(AnalyticsEventType::social_event,
              {{"social_event_type", eventType},
               {"social_request_type", details.socialRequestType},
               {"social_request_recipients_count", details.recipientsCount},
               {"fb_friends_count", details.fbFriendsCount},
               {"in_game_friends_count", details.inGameFriendsCount},
               {"referrer_user_id", details.referrerUserId},
               {"fb_mails_count", details.fbMailCount},
               {"in_game_mails_count", details.inGameMailCount}});
}

void AnalyticsManager::RecordAttributionEvent(const Attribution& attribution) {
  RecordEvent(AnalyticsEventType::trackerAttribution,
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
