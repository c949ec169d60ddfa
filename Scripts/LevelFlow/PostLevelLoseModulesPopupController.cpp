#include "Scripts/LevelFlow/PostLevelLoseModulesPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(PostLevelLoseModulesPopupController)
