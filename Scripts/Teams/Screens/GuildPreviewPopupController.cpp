#include "Scripts/Teams/Screens/GuildPreviewPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildPreviewPopupController)
