#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"

#include "Engine/Data/Register.h"

REGISTER(TeamRequestLivesButton)
