#include "Scripts/Teams/Screens/GuildInformationPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildInformationPopupController)
