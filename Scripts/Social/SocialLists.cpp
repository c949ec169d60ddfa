#include "Engine/Data/Register.h"
#include "Scripts/Social/FriendListAddon.h"
#include "Scripts/Social/MailListAddon.h"

REGISTER(FriendListAddon)
REGISTER(MailListAddon)
