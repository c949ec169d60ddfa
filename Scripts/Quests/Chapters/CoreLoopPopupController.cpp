#include "Scripts/Quests/Chapters/CoreLoopPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(CoreLoopPopupController)
