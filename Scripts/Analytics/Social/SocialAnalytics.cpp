#include "Scripts/Analytics/Social/SocialAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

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
