#include "Scripts/Teams/Screens/GuildResurfacingPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildResurfacingPopupController)
