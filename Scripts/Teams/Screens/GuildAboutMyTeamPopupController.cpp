#include "Scripts/Teams/Screens/GuildAboutMyTeamPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildAboutMyTeamPopupController)
