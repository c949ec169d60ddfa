#include "Scripts/Quests/QuestGraph/ChapterStartPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ChapterStartPopupController)
