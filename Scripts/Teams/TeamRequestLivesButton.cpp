#include "Scripts/Teams/TeamRequestLivesButton.h"

#include "Engine/Data/Register.h"

REGISTER(TeamRequestLivesButton)
