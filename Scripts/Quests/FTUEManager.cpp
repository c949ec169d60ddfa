#include "Scripts/Quests/FTUEManager.h"

#include "Engine/Data/Register.h"

REGISTER(FTUEManager)
