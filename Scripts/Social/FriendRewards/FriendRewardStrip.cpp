#include "Scripts/Social/FriendRewards/FriendRewardStrip.h"

#include "Engine/Data/Register.h"

REGISTER(FriendRewardStrip)
