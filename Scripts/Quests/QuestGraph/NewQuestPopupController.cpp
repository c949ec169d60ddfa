#include "Scripts/Quests/QuestGraph/NewQuestPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(NewQuestPopupController)
