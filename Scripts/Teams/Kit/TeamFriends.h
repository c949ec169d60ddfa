#pragma once

struct TeamMemberProfile;

/// Whether the player and a member are friends at the social network.
bool IsFacebookFriend(const TeamMemberProfile& member);
