#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildAboutPlayerPopupController)
