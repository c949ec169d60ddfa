#include "Scripts/Quests/QuestGraph/EndOfZonePopupController.h"

#include "Engine/Data/Register.h"

REGISTER(EndOfZonePopupController)
