#include "Scripts/Teams/Screens/GuildTeamInviteePopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildTeamInviteePopupController)
