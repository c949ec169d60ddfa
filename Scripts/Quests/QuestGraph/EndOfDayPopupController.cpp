#include "Scripts/Quests/QuestGraph/EndOfDayPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(EndOfDayPopupController)
