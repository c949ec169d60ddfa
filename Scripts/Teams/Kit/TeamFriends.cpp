#include "Scripts/Teams/Kit/TeamFriends.h"

#include "Scripts/Social/SocialManager.h"
#include "Scripts/Teams/Records/TeamInfo.h"

bool IsFacebookFriend(const TeamMemberProfile& member) {
  return !member.FacebookId.empty() &&
         SocialManager::Instance()->RefreshGameFriendsEligibility().fbFriends.contains(
             member.FacebookId);
}
