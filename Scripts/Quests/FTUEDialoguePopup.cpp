#include "Scripts/Quests/FTUEDialoguePopup.h"

#include "Engine/Data/Register.h"

REGISTER(FTUEDialoguePopup)
