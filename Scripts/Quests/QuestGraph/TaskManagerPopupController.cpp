#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(TaskManagerPopupController)
