#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"

#include "Engine/Data/Register.h"

REGISTER(FTUEDialoguePopup)
