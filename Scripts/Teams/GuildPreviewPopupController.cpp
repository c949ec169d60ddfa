#include "Scripts/Teams/GuildPreviewPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildPreviewPopupController)
