#pragma once

#include <string>

namespace AnalyticsManager {

/// What a social event says besides its type.
struct SocialDetails {
  std::string socialRequestType;
  int recipientsCount = 0, fbFriendsCount = 0, inGameFriendsCount = 0;
  std::string referrerUserId;
  int fbMailCount = 0, inGameMailCount = 0;
};
/// The player's profile at the social network.
struct SocialProfile {
  std::string facebookId, playerName, email, birthday;
};
void RecordAuthEvent(const std::string& eventType, const SocialProfile& profile);
void RecordSocialEvent(const std::string& eventType, const SocialDetails& details);

}  // namespace AnalyticsManager
