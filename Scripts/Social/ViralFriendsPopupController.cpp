#include "Scripts/Social/ViralFriendsPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ViralFriendsPopupController)
