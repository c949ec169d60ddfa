#include "Scripts/LevelFlow/Lose/PostLevelLoseModulesPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(PostLevelLoseModulesPopupController)
