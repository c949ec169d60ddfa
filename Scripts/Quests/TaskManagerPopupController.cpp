#include "Scripts/Quests/TaskManagerPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(TaskManagerPopupController)
