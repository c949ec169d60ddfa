#include "Scripts/Quests/QuestGraph/CoreLoopPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(CoreLoopPopupController)
