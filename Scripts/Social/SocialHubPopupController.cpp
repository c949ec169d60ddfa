#include "Scripts/Social/SocialHubPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(SocialHubPopupController)
